import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, type OnChanges } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { Resource } from '../../pages/resource/resource';
import type { DocumentSource, ListedDocument, PatientDocument } from '../../records/document';
import type { LinkedPatient } from '../../records/person';
import { Errands } from '../../services/errands/errands';
import type { LatestRead } from '../../services/errands/latest-read';
import { Documents, documentSubject, uploadSubject } from '../../services/family/documents';
import { Dialogs } from '../../services/navigation/dialogs';
import { Navigation } from '../../services/navigation/navigation';
import { Opener } from '../../services/navigation/opener';
import { MoreBelow } from '../more-below';
import { Page } from '../page';
import { recordIcon } from '../record-icon';
import { UI } from '../ui';
import { documentDate } from './document-dates';
import type { DocumentKind } from './document-kind';

export type DocumentsRead = LatestRead<ListedDocument[], [uhid: string, source: DocumentSource]>;

/** The documents of one kind that doctors have shared for a patient, or that the family has added. */
@Component({
  selector: 'document-list',
  templateUrl: 'document-list.html',
  styleUrl: 'document-list.css',
  imports: [UI, MoreBelow],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DocumentList implements OnChanges {
  readonly patient = input.required<LinkedPatient>();
  readonly list = input.required<DocumentsRead>();
  /** The family has added them. */
  readonly isOwn = input.required<boolean>();
  readonly kind = input.required<DocumentKind>();

  protected readonly resource = inject(Resource);
  protected readonly opener = inject(Opener);
  private readonly documents = inject(Documents);
  private readonly errands = inject(Errands);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  private readonly platform = inject(Platform);
  protected readonly documentDate = documentDate;
  protected readonly recordIcon = recordIcon;

  constructor() {
    // Back from the upload page there may be one more.
    const entering = inject(Page).entered.subscribe(() => {
      if (this.isOwn()) this.read();
    });
    inject(DestroyRef).onDestroy(() => entering.unsubscribe());
  }

  ngOnChanges() {
    this.read();
  }

  protected read() {
    void this.list().read(this.patient().uhid, this.isOwn() ? 'PAT' : 'MED');
  }

  protected get shown() {
    return (this.list().data ?? []).filter(({ header }) => this.kind().shows(header.category));
  }

  protected get emptyText() {
    const { noneAdded, noneShared, onlyOthersShared } = this.kind();
    if (this.isOwn()) return this.resource.labels[noneAdded];
    const label = (this.list().data?.length && onlyOthersShared) || noneShared;
    return this.resource.labels[label ?? 'msg_none_shared'];
  }

  /** Whoever changes a document may leave it without a note. */
  protected titleOf({ header: { note, category } }: PatientDocument) {
    return note || this.resource.getReportTypeName(category);
  }

  /** A clinical note stays as its doctor has left it; what else doctors have shared, the family keeps in order. */
  protected canChange({ header }: PatientDocument) {
    return this.isOwn() || header.category !== 'CLN';
  }

  protected get isUploading() {
    return this.errands.isRunning(uploadSubject(this.patient().uhid));
  }

  protected isChanging(document: PatientDocument, deed?: 'update' | 'remove') {
    return this.errands.isRunning(documentSubject(document), deed);
  }

  protected editDoc(doc: ListedDocument) {
    void this.navigation.modal('EditModal', { doc });
  }

  protected async reportsAlert(document: ListedDocument) {
    const { labels } = this.resource;
    const { role } = await this.dialogs.ask({
      header: labels.ttl_alert_conf,
      // The question covers the row that was tapped.
      subHeader: this.titleOf(document),
      message: labels[this.kind().deleteQuestion],
      buttons: [
        { text: labels.msg_yes, role: 'remove' },
        { text: labels.msg_no, role: 'cancel' },
      ],
    });
    if (role === 'remove') await this.documents.remove(document);
  }

  /** Only Android offers files; elsewhere documents are photographed. */
  protected async uploadPrompt() {
    const { uhid } = this.patient();
    const choice = this.platform.is('android') ? await this.askForChoice() : 2;
    if (choice) await this.navigation.push('Scan', { cat: this.kind().newCategory, uhid, choice });
  }

  private async askForChoice(): Promise<1 | 2 | undefined> {
    const { ttl_alert_type, ttl_alert_type_prompt, btn_upload_file, btn_upload_image } = this.resource.labels;
    const { role } = await this.dialogs.ask({
      header: ttl_alert_type,
      message: ttl_alert_type_prompt,
      buttons: [
        { text: btn_upload_file, role: 'file' },
        { text: btn_upload_image, role: 'pictures' },
      ],
      backdropDismiss: true,
    });
    return role === 'file' ? 1 : role === 'pictures' ? 2 : undefined;
  }
}
