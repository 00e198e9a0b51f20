import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { Camera } from '../../platform/camera';
import type { LinkedPatient } from '../../records/person';
import { ServiceFailure, type ServiceReply } from '../../records/service';
import { accepted, BackEnd } from '../../services/back-end';
import { Dialogs } from '../../services/dialogs';
import { Navigation } from '../../services/navigation';
import { Session } from '../../services/session';
import { Resource } from '../resource/resource';

const PICTURE = { width: 100, height: 100, type: 'image/png' } as const;

/** The family's hospital records in the account, what can be done with each, and the ways to add one. */
@Component({
  selector: 'page-update-link',
  templateUrl: 'updateLink.html',
  styleUrl: 'updateLink.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UpdateLink {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly backEnd = inject(BackEnd);
  private readonly session = inject(Session);
  private readonly camera = inject(Camera);

  /** The record that is being removed or gets its new picture; the others wait. */
  protected changing?: LinkedPatient;

  protected get canRegister() {
    return String(this.resource.appConfig?.features?.onlineRegistration) === 'true';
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
        { text: btn_book_new, handler: () => this.book() },
      ],
    });
  }

  protected async removeLink(patient: LinkedPatient) {
    const { ttl_remove_patient, msg_remove_patient, msg_no, msg_yes } = this.resource.labels;
    const { role } = await this.dialogs.ask({
      header: ttl_remove_patient,
      message: msg_remove_patient,
      buttons: [
        { text: msg_no, role: 'cancel' },
        { text: msg_yes, role: 'remove' },
      ],
    });
    if (role === 'remove') await this.change(patient, () => this.unLink(patient.personid));
  }

  protected async imageAlert(patient: LinkedPatient) {
    const { btn_change_picture, btn_camera, btn_gallery } = this.resource.labels;
    const { role } = await this.dialogs.ask({
      header: btn_change_picture,
      buttons: [
        { text: btn_camera, role: 'camera' },
        { text: btn_gallery, role: 'gallery' },
      ],
      backdropDismiss: true,
    });
    const picture = await this.picture(role);
    if (picture) await this.change(patient, () => this.uploadPhoto(patient.personid, picture));
  }

  protected sameMobile() {
    const { mobileNo = '' } = this.resource.person_context;
    void this.navigation.push('PatientsManage', { mobileNo });
  }

  protected differentMobile() {
    void this.navigation.push('NewMobile');
  }

  protected registerNew() {
    void this.navigation.modal('Register');
  }

  private book() {
    if (!this.resource.practitionersList) this.resource.chooseFacility();
    if (this.resource.practitionersList) void this.navigation.push('Schedule');
  }

  private async change(patient: LinkedPatient, task: () => Promise<void>) {
    if (this.changing) return;
    this.changing = patient;
    try {
      await task();
    } finally {
      this.changing = undefined;
    }
  }

  private async unLink(linkedPersonId: string) {
    const { personId, method_persons } = this.resource;
    const samePerson = this.session.watch();
    try {
      await this.backEnd.perform('user', `${method_persons}/remove`, { personId, linkedPersonId });
      if (!samePerson()) return;
      this.resource.linkedPatients = this.resource.linkedPatients.filter(({ personid }) => personid !== linkedPersonId);
    } catch (error) {
      this.resource.showError(error);
    }
  }

  private async picture(role?: string): Promise<Blob | undefined> {
    try {
      if (role === 'camera') return await this.camera.takePicture(PICTURE);
      if (role === 'gallery') return await this.camera.choosePicture(PICTURE);
    } catch (error) {
      console.warn('The phone gave no picture.', error);
    }
    return undefined;
  }

  private async uploadPhoto(personId: string, picture: Blob) {
    const { labels, method_persons } = this.resource;
    const samePerson = this.session.watch();
    void this.dialogs.toast(labels.msg_uploading);
    try {
      const texts = { filename: 'random.png', personId };
      const reply = await this.backEnd.upload<ServiceReply<{ filePublicLink?: string }> | null>(
        `${method_persons}/photo`,
        picture,
        'random.png',
        texts,
      );
      const address = accepted(reply)?.filePublicLink;
      if (!address) throw new ServiceFailure();
      if (samePerson()) this.setImage(address, personId);
      void this.dialogs.toast(labels.msg_upload_success);
    } catch (error) {
      void this.dialogs.toast((error as ServiceFailure).message || labels.msg_try_again);
    }
  }

  private setImage(address: string, personId: string) {
    for (const patient of this.resource.linkedPatients) if (patient.personid === personId) patient.imageurl = address;
  }
}
