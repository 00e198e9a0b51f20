import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { PrescriptionItem, PrescriptionList, PrescriptionNote } from '../../records/prescription';
import type { MedicalReport, ReportList } from '../../records/report';
import type { Visit, VisitList } from '../../records/visit';
import { type ListsIn, tidyList, tidyRecords } from '../../values/tidy-list';
import { BackEnd, replyList } from '../calls/back-end';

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

  async visits(patientId: string): Promise<Visit[]> {
    const visits = replyList((await this.read<VisitList>('list', { patientId }))?.visits);
    // What somebody says about a visit is kept under its patient.
    return visits.map((visit) => ({ ...visit, patientId: visit.patientId ?? patientId }));
  }

  /** @param question asks for all of a visit or, page by page from 0, for those of some types. */
  async reports(
    question: (OfVisit & { limit: number }) | { patientId: string; type: string; page: number },
  ): Promise<ReportList> {
    const { reports, accessToken } = (await this.read<ReportList>('reports', question)) ?? {};
    return { reports: tidyRecords(replyList(reports), IN_REPORTS), accessToken };
  }

  /** The medicines of a visit, or all that were prescribed to an out-patient. */
  async medication(question: OfVisit | { patientId?: string; patientClass: 'OP' }): Promise<Medication> {
    const data = await this.read<PrescriptionList | PrescriptionItem[]>('prescriptions', question);
    if (Array.isArray(data)) return { medicines: replyList(data), notes: [] };
    // Unreadable notes don't keep the medicines away.
    return { medicines: replyList(data?.prescriptions), notes: tidyList(data?.notes) };
  }

  private read<Data>(operation: string, question: object): Promise<Data | undefined> {
    return this.backEnd.ask('repository', `${this.resource.method_visits}/${operation}`, question);
  }
}
