import type { Type } from '@angular/core';
import { NewHome } from '../pages/newHome/newHome';

/** The pages by the names under which they open each other. All but the first load once that one shows. */
const livePages = {
  About: () => import('../pages/about/about').then((file) => file.About),
  Account: () => import('../pages/account/account').then((file) => file.Account),
  AppointConfirm: () => import('../pages/appointConfirm/appointConfirm').then((file) => file.AppointConfirm),
  Appointment: () => import('../pages/appointment/appointment').then((file) => file.Appointment),
  AppointmentCheckIn: () =>
    import('../pages/appointmentCheckIn/appointmentCheckIn').then((file) => file.AppointmentCheckIn),
  AppointmentDetails: () =>
    import('../pages/appointmentDetails/appointmentDetails').then((file) => file.AppointmentDetails),
  Broadcast: () => import('../pages/broadcast/broadcast').then((file) => file.Broadcast),
  ClinicalForms: () => import('../pages/clinicalForms/clinicalForms').then((file) => file.ClinicalForms),
  Contact: () => import('../pages/contact/contact').then((file) => file.Contact),
  CountryCode: () => import('../pages/countryCode/countryCode').then((file) => file.CountryCode),
  DetailModal: () => import('../pages/detailModal/detailModal').then((file) => file.DetailModal),
  DrConfirmation: () => import('../pages/drConfirmation/drConfirmation').then((file) => file.DrConfirmation),
  DrProfileModal: () => import('../pages/drProfileModal/drProfileModal').then((file) => file.DrProfileModal),
  DrRequest: () => import('../pages/drRequest/drRequest').then((file) => file.DrRequest),
  Econs: () => import('../pages/econs/econs').then((file) => file.Econs),
  EditModal: () => import('../pages/editModal/editModal').then((file) => file.EditModal),
  EnquiryForm: () => import('../pages/enquiryForm/enquiryForm').then((file) => file.EnquiryForm),
  formDisplay: () => import('../pages/formDisplay/formDisplay').then((file) => file.FormDisplay),
  FullBloodCount: () => import('../pages/fullBloodCount/fullBloodCount').then((file) => file.FullBloodCount),
  GraphModal: () => import('../pages/graphModal/graphModal').then((file) => file.GraphModal),
  Help: () => import('../pages/help/help').then((file) => file.Help),
  HelpDetail: () => import('../pages/helpDetail/helpDetail').then((file) => file.HelpDetail),
  History: () => import('../pages/history/history').then((file) => file.History),
  HomeCareServices: () => import('../pages/homeCare/homeCare').then((file) => file.HomeCareServices),
  ImgPage: () => import('../pages/imgPage/imgPage').then((file) => file.ImgPage),
  modalTest: () => import('../pages/modalTest/modalTest').then((file) => file.ModalTest),
  MultiFacility: () => import('../pages/multiFacility/multiFacility').then((file) => file.MultiFacility),
  MyAccount: () => import('../pages/myAccount/myAccount').then((file) => file.MyAccount),
  MyRequest: () => import('../pages/myRequest/myRequest').then((file) => file.MyRequest),
  NewHome: async () => NewHome,
  NewMobile: () => import('../pages/newMobile/newMobile').then((file) => file.NewMobile),
  NewUser: () => import('../pages/newUser/newUser').then((file) => file.NewUser),
  NumberSlider: () => import('../pages/numberSlider/numberSlider').then((file) => file.NumberSlider),
  Pack: () => import('../pages/pack/pack').then((file) => file.Pack),
  Package: () => import('../pages/package/package').then((file) => file.Package),
  PatientsManage: () => import('../pages/patientsManage/patientsManage').then((file) => file.PatientsManage),
  PdfViewer: () => import('../pages/pdfViewer/pdfViewer').then((file) => file.PdfViewer),
  Preferences: () => import('../pages/preferences/preferences').then((file) => file.Preferences),
  Prescriptions: () => import('../pages/prescriptions/prescriptions').then((file) => file.Prescriptions),
  RecentReports: () => import('../pages/recentReports/recentReports').then((file) => file.RecentReports),
  Register: () => import('../pages/register/register').then((file) => file.Register),
  Reports: () => import('../pages/reports/reports').then((file) => file.Reports),
  RequestDetail: () => import('../pages/requestDetail/requestDetail').then((file) => file.RequestDetail),
  Reset: () => import('../pages/reset/reset').then((file) => file.Reset),
  RetryModal: () => import('../pages/retryModal/retryModal').then((file) => file.RetryModal),
  Scan: () => import('../pages/scan/scan').then((file) => file.Scan),
  Schedule: () => import('../pages/schedule/schedule').then((file) => file.Schedule),
  Services: () => import('../pages/services/services').then((file) => file.Services),
  SignIn: () => import('../pages/signin/signin').then((file) => file.SignIn),
  TaskDetails: () => import('../pages/taskDetails/taskDetails').then((file) => file.TaskDetails),
  Testing: () => import('../pages/testing/testing').then((file) => file.Testing),
  Todo: () => import('../pages/todo/todo').then((file) => file.Todo),
  TodoMore: () => import('../pages/todoMore/todoMore').then((file) => file.TodoMore),
  UpdateAccount: () => import('../pages/updateAccount/updateAccount').then((file) => file.UpdateAccount),
  UpdateLink: () => import('../pages/updateLink/updateLink').then((file) => file.UpdateLink),
  UpdateMobile: () => import('../pages/updateMobile/updateMobile').then((file) => file.UpdateMobile),
  UpdatePin: () => import('../pages/updatePin/updatePin').then((file) => file.UpdatePin),
  VersionCheckPage: () => import('../pages/version-check/version-check').then((file) => file.VersionCheckPage),
  Wallet: () => import('../pages/wallet/wallet').then((file) => file.Wallet),
};

/** Pages that no other leads to: they load only when they are opened. */
const olderPages = {
  AppWalkThrough: () => import('../pages/older/appWalkThrough/appWalkThrough').then((file) => file.AppWalkThrough),
  Dept: () => import('../pages/older/dept/dept').then((file) => file.Dept),
  Dr: () => import('../pages/older/dr/dr').then((file) => file.Dr),
  DrAvailability: () => import('../pages/older/drAvailability/drAvailability').then((file) => file.DrAvailability),
  DrProfile: () => import('../pages/older/drProfile/drProfile').then((file) => file.DrProfile),
  Home: () => import('../pages/older/home/home').then((file) => file.Home),
  SplashScreen: () => import('../pages/older/splashscreen/splashscreen').then((file) => file.SplashScreen),
  Template: () => import('../pages/older/template/template').then((file) => file.Template),
};

const pages = { ...livePages, ...olderPages } satisfies Record<string, () => Promise<Type<object>>>;

/** All pages, with the home page in the layout that the hospital group has chosen. */
export function pagesWith(homeVersion: string): Record<keyof Pages, () => Promise<Type<object>>> {
  if (homeVersion === '6') return pages;
  const NewHome = () => import('../pages/newHome/layouts/layouts').then((file) => file.loadLayout(homeVersion));
  return { ...pages, NewHome };
}

type Loaded<Name extends keyof typeof pages> = Awaited<ReturnType<(typeof pages)[Name]>>;

export type Pages = { [Name in keyof typeof pages]: InstanceType<Loaded<Name>> };

/** All that some page leads to. */
export const LIVE_PAGES = Object.keys(livePages) as (keyof typeof livePages)[];
