import { sampleAccounts } from './accounts.ts';
import { Calendar } from './calendar.ts';
import { sampleCharts } from './charts/sample-charts.ts';
import { sampleAlerts } from './content/alerts.ts';
import { sampleUpdates } from './content/app-updates.ts';
import { sampleContent } from './content/content.ts';
import { Files } from './files.ts';
import { FormAttachments } from './forms/attachments.ts';
import { OneTimeCodes } from './one-time-codes.ts';
import { samplePatients } from './patients.ts';
import type { Transaction } from './payments.ts';
import { sampleBookings } from './sample-bookings.ts';
import { sampleDocuments } from './sample-documents.ts';
import { withSampleRequests } from './sample-requests.ts';
import { sampleTasks } from './sample-tasks.ts';
import { addTenYears } from './ten-years.ts';

export interface StateOptions {
  /** The group is as large as any, and its patients have been ill for ten years. */
  large?: boolean;
  /** The group is a single hospital. */
  single?: boolean;
  /** There is a newer app than the one in use. */
  newerApp?: boolean;
  log?: (line: string) => void;
}

/** All that the hospital remembers, made afresh at each start. Each subject keeps its part in a file of its own. */
export function createState(options: StateOptions) {
  const state = sampleState(options);
  if (options.large) addTenYears(state);
  return state;
}

function sampleState({ large = false, single = false, newerApp = false, log = () => {} }: StateOptions) {
  const patients = samplePatients();
  const files = new Files();
  return {
    accounts: withSampleRequests(sampleAccounts(patients)),
    patients,
    codes: new OneTimeCodes(log),
    files,
    /** What the clinical repository knows. */
    charts: sampleCharts(patients, files, large),
    tasks: structuredClone(sampleTasks(patients)),
    /** Files that came with forms. */
    attachments: new FormAttachments(),
    /** What doctors have shared and families have added, the newest first. */
    documents: sampleDocuments(files),
    /** Change it at any time: its version follows, and apps get the news at their next check. */
    content: sampleContent({ large, single }),
    alerts: sampleAlerts(),
    bookings: sampleBookings(),
    calendar: new Calendar(),
    /** Money held for patients, by UHID. */
    deposits: new Map([
      ['U1', 1200.5],
      ['U3', 350],
    ]),
    /** Payments by their id. */
    transactions: new Map<string, Transaction>(),
    /** What a newer app brings; phones hear of it when they register. */
    appUpdates: newerApp ? sampleUpdates : [],
  };
}

export type State = ReturnType<typeof sampleState>;
