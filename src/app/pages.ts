import type { Type } from '@angular/core';
import { NewHome } from '../pages/newHome/newHome';
import { Preferences } from '../pages/preferences/preferences';
import { Register } from '../pages/register/register';
import { VersionCheckPage } from '../pages/version-check/version-check';

/** Every page, by the name under which others open it. */
export const pages = { NewHome, Preferences, Register, VersionCheckPage } satisfies Record<string, Type<object>>;

export type Pages = { [Name in keyof typeof pages]: InstanceType<(typeof pages)[Name]> };

/** Pages that others already lead to and that are still to be built. */
export type UnbuiltPage =
  | 'About'
  | 'Account'
  | 'AppointConfirm'
  | 'AppWalkThrough'
  | 'Appointment'
  | 'AppointmentCheckIn'
  | 'AppointmentDetails'
  | 'Broadcast'
  | 'Contact'
  | 'CountryCode'
  | 'DrConfirmation'
  | 'DrProfileModal'
  | 'DrRequest'
  | 'Econs'
  | 'Help'
  | 'History'
  | 'HomeCareServices'
  | 'MultiFacility'
  | 'MyAccount'
  | 'MyRequest'
  | 'NewMobile'
  | 'NewUser'
  | 'Pack'
  | 'Package'
  | 'PatientsManage'
  | 'Prescriptions'
  | 'RecentReports'
  | 'Reset'
  | 'RetryModal'
  | 'Schedule'
  | 'Services'
  | 'SignIn'
  | 'Testing'
  | 'Todo'
  | 'UpdateLink'
  | 'Wallet'
  | 'modalTest';
