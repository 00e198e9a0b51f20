import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { ListedDocument } from '../../records/document';
import { Errands } from '../../services/errands/errands';
import { Documents, documentSubject } from '../../services/family/documents';
import { Resource } from '../resource/resource';

/** Changes what stands about a document: its category, its note, and whether doctors may see it. */
@Component({
  selector: 'page-edit-modal',
  templateUrl: 'editModal.html',
  imports: [UI, IonCheckbox],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EditModal implements OnInit {
  doc!: ListedDocument;
  readonly modal!: HTMLIonModalElement;

  protected readonly resource = inject(Resource);
  private readonly documents = inject(Documents);
  private readonly errands = inject(Errands);

  protected readonly catList = this.resource.getLocalizedMasterList('REPORT_TYPE');
  protected cat = '';
  protected selectedOption = false;
  protected notes?: string;

  ngOnInit() {
    const { header, practAccess } = this.doc;
    this.cat = header.category;
    this.notes = header.note;
    this.selectedOption = practAccess === 'Y';
  }

  get subject() {
    return documentSubject(this.doc);
  }

  protected get isSaving() {
    return this.errands.isRunning(this.subject);
  }

  protected async updateUploadCtnt() {
    const { docId, header } = this.doc;
    const { personId, patientId, reportDate } = header;
    const { cat: category, notes: note } = this;
    const saved = await this.documents.update(this.doc, {
      docId,
      docType: category,
      header: { txnType: 'PERSON', personId, patientId, reportDate, category, note },
      practAccess: this.selectedOption ? 'Y' : 'N',
    });
    if (saved) await this.modal.dismiss('SUCCESS');
  }
}
