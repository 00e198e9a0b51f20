import type { Type } from '@angular/core';
import { Account } from '../pages/account/account';
import { AppointConfirm } from '../pages/appointConfirm/appointConfirm';
import { Appointment } from '../pages/appointment/appointment';
import { AppointmentCheckIn } from '../pages/appointmentCheckIn/appointmentCheckIn';
import { AppointmentDetails } from '../pages/appointmentDetails/appointmentDetails';
import { CountryCode } from '../pages/countryCode/countryCode';
import { DrConfirmation } from '../pages/drConfirmation/drConfirmation';
import { DrProfileModal } from '../pages/drProfileModal/drProfileModal';
import { DrRequest } from '../pages/drRequest/drRequest';
import { MultiFacility } from '../pages/multiFacility/multiFacility';
import { NewHome } from '../pages/newHome/newHome';
import { NewMobile } from '../pages/newMobile/newMobile';
import { NewUser } from '../pages/newUser/newUser';
import { PatientsManage } from '../pages/patientsManage/patientsManage';
import { Preferences } from '../pages/preferences/preferences';
import { Register } from '../pages/register/register';
import { Reset } from '../pages/reset/reset';
import { RetryModal } from '../pages/retryModal/retryModal';
import { Schedule } from '../pages/schedule/schedule';
import { SignIn } from '../pages/signin/signin';
import { Testing } from '../pages/testing/testing';
import { UpdateLink } from '../pages/updateLink/updateLink';
import { VersionCheckPage } from '../pages/version-check/version-check';
import { Wallet } from '../pages/wallet/wallet';

/** Every page, by the name under which others open it. */
export const pages = {
  Account,
  AppointConfirm,
  Appointment,
  AppointmentCheckIn,
  AppointmentDetails,
  CountryCode,
  DrConfirmation,
  DrProfileModal,
  DrRequest,
  MultiFacility,
  NewHome,
  NewMobile,
  NewUser,
  PatientsManage,
  Preferences,
  Register,
  Reset,
  RetryModal,
  Schedule,
  SignIn,
  Testing,
  UpdateLink,
  VersionCheckPage,
  Wallet,
} satisfies Record<string, Type<object>>;

export type Pages = { [Name in keyof typeof pages]: InstanceType<(typeof pages)[Name]> };

/** Pages that others already lead to and that are still to be built. */
export type UnbuiltPage =
  | 'About'
  | 'AppWalkThrough'
  | 'Broadcast'
  | 'Contact'
  | 'Econs'
  | 'Help'
  | 'History'
  | 'HomeCareServices'
  | 'modalTest'
  | 'ImgPage'
  | 'MyAccount'
  | 'MyRequest'
  | 'Pack'
  | 'Package'
  | 'Prescriptions'
  | 'RecentReports'
  | 'Services'
  | 'Todo';
