import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { PrescriptionItem, PrescriptionList, PrescriptionNote } from '../../records/prescription';
import type { MedicalReport, ReportList } from '../../records/report';
import { ServiceFailure, Unanswered } from '../../records/service';
import type { Visit, VisitList } from '../../records/visit';
import { type ListsIn, tidyList, tidyRecords } from '../../values/tidy-list';
import { BackEnd, orNone, replyList } from '../calls/back-end';
import { Session } from '../calls/session';
import { isWebAddress } from '../navigation/opener';

const IN_REPORTS: ListsIn<MedicalReport> = {
  attachments: [{ files: [{}] }],
  context: [{}],
  data: [{}],
  meta: [{}],
};

interface OfVisit {
  /** UHID. */
  patientId: string;
  visitId: string;
}

export interface Medication {
  medicines: PrescriptionItem[];
  notes: PrescriptionNote[];
}

/** What the clinical repository holds of a patient. */
@Injectable({ providedIn: 'root' })
export class ClinicalRepository {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  /** What opens the reports of each patient. It came with the latest list of them. */
  private tokens = new Map<string, string>();

  constructor() {
    inject(Session).personLeft.subscribe(() => (this.tokens = new Map()));
  }

  async visits(patientId: string): Promise<Visit[]> {
    const visits = replyList((await this.read<VisitList>('list', { patientId }))?.visits);
    // What somebody says about a visit is kept under its patient.
    return visits.map((visit) => ({ ...visit, patientId: visit.patientId ?? patientId }));
  }

  /** @param question asks for all of a visit or, page by page from 0, for those of some types. */
  async reports(
    question: (OfVisit & { limit: number }) | { patientId: string; type: string; page: number },
  ): Promise<MedicalReport[]> {
    const { tokens } = this;
    const { reports, accessToken } = (await this.read<ReportList>('reports', question)) ?? {};
    if (accessToken) tokens.set(question.patientId, accessToken);
    return tidyRecords(replyList(reports), IN_REPORTS);
  }

  /** The text of a patient's report. The token may have ended while the list stayed open: reading one brings another. */
  async reportText({ url, recordType: type }: MedicalReport, patientId: string): Promise<string> {
    if (!isWebAddress(url)) throw new ServiceFailure();
    const open = () => this.backEnd.read(url, this.tokens.get(patientId));
    try {
      return await open();
    } catch (refusal) {
      if (refusal instanceof Unanswered) throw refusal;
      await this.reports({ patientId, type, page: 0 });
      return open();
    }
  }

  /** The medicines of a visit, or all that were prescribed to an out-patient. */
  async medication(question: OfVisit | { patientId?: string; patientClass: 'OP' }): Promise<Medication> {
    const data = await this.read<PrescriptionList | PrescriptionItem[]>('prescriptions', question);
    if (Array.isArray(data)) return { medicines: replyList(data), notes: [] };
    // Unreadable notes don't keep the medicines away.
    return { medicines: replyList(data?.prescriptions), notes: tidyList(data?.notes) };
  }

  private read<Data>(operation: string, question: object): Promise<Data | undefined> {
    return orNone(this.backEnd.ask('repository', `${this.resource.method_visits}/${operation}`, question));
  }
}
