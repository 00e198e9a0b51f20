import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FamilyComing } from '../../components/family-coming';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { LinkedPatient } from '../../records/person';
import { Errands } from '../../services/errands/errands';
import { recordSubject, FamilyRecords } from '../../services/family/family-records';
import { PicturePrompt } from '../../services/family/picture-prompt';
import { Dialogs } from '../../services/navigation/dialogs';
import { Navigation } from '../../services/navigation/navigation';
import { Resource } from '../resource/resource';

const PICTURE = { width: 100, height: 100, type: 'image/png' } as const;

/** The family's hospital records in the account, what can be done with each, and the ways to add one. */
@Component({
  selector: 'page-update-link',
  templateUrl: 'updateLink.html',
  styleUrl: 'updateLink.css',
  imports: [UI, FamilyComing],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UpdateLink {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly records = inject(FamilyRecords);
  private readonly errands = inject(Errands);
  private readonly pictures = inject(PicturePrompt);

  protected get canRegister() {
    return String(this.resource.appConfig?.features?.onlineRegistration) === 'true';
  }

  protected isChanging(patient: LinkedPatient, deed?: 'picture' | 'unlink') {
    return this.errands.isRunning(recordSubject(patient), deed);
  }

  protected openAction({ personname, uhid }: LinkedPatient) {
    const { ttl_visits, ttl_prescription, hme_my, hme_report, btn_book_new } = this.resource.labels;
    void this.dialogs.offer({
      header: personname,
      buttons: [
        { text: ttl_visits, handler: () => void this.navigation.push('History', { uhid }) },
        { text: ttl_prescription, handler: () => void this.navigation.push('Prescriptions', { uhid }) },
        {
          text: `${hme_my} ${hme_report}`,
          handler: () => void this.navigation.push('RecentReports', { uhid, source: 'RPT' }),
        },
        { text: btn_book_new, handler: () => this.bookFor(uhid) },
      ],
    });
  }

  protected async removeLink(patient: LinkedPatient) {
    const { ttl_remove_patient: header, msg_remove_patient: message, msg_no, msg_yes } = this.resource.labels;
    // The question covers the record that was tapped.
    const question = { header, subHeader: patient.personname, message };
    const isSure = await this.dialogs.confirm(question, msg_no, msg_yes, 'remove');
    if (isSure) await this.records.unlink(patient);
  }

  protected async imageAlert(patient: LinkedPatient) {
    const picture = await this.pictures.ask(PICTURE, 'face');
    if (picture) await this.records.changePicture(patient, picture);
  }

  protected sameMobile() {
    const { mobileNo = '' } = this.resource.person_context;
    void this.navigation.push('PatientsManage', { mobileNo });
  }

  protected differentMobile() {
    void this.navigation.push('NewMobile');
  }

  protected async registerNew() {
    const uhid = await this.navigation.modal('Register');
    // Empty where the hospital has given no number yet.
    if (uhid !== undefined) this.dialogs.toast(this.resource.labels.msg_patient_registered);
  }

  /** At the facility that is open. */
  private bookFor(uhid: string) {
    this.resource.patientUhid = uhid;
    void this.navigation.push('Schedule');
  }
}
