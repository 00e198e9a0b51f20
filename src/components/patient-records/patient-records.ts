import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { LinkedPatient } from '../../records/person';
import { LatestRead } from '../../services/errands/latest-read';
import { Documents } from '../../services/family/documents';
import { UI } from '../ui';
import type { DocumentKind } from './document-kind';
import { DocumentList, type DocumentsRead } from './document-list';

/** What the hospital holds, what its doctors have shared, what the family has uploaded. */
export type Segment = 'HIS' | 'DOC' | 'UPL';

/**
 * The records of a patient: what stands inside, and beside it the documents of one kind, as far as the hospital offers
 * them. The page sets `segment` back to "HIS" when another patient is chosen; all about the documents happens here.
 */
@Component({
  selector: 'patient-records',
  template: `
    @if (offersShared || offersUpload) {
      <ion-segment [(ngModel)]="segment">
        <ion-segment-button value="HIS">{{ heading() }}</ion-segment-button>
        @if (offersShared) {
          <ion-segment-button value="DOC" (click)="readAgain('DOC')">
            {{ resource.labels.tab_documents }}
          </ion-segment-button>
        }
        @if (offersUpload) {
          <ion-segment-button value="UPL" (click)="readAgain('UPL')">
            {{ resource.labels[kind().addedTitle] }}
          </ion-segment-button>
        }
      </ion-segment>
    }
    @let shown = segment();
    @if (shown === 'HIS') {
      <ng-content />
    } @else {
      <document-list [patient]="patient()" [list]="list" [isOwn]="shown === 'UPL'" [kind]="kind()" />
    }
  `,
  styles: ':host { display: contents; }',
  imports: [UI, DocumentList],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PatientRecords {
  readonly patient = input.required<LinkedPatient>();
  readonly kind = input.required<DocumentKind>();
  /** Names the segment of what stands inside. */
  readonly heading = input.required<string>();
  readonly segment = model<Segment>('HIS');
  protected readonly resource = inject(Resource);
  private readonly documents = inject(Documents);
  /** Of the segment that shows. */
  protected readonly list: DocumentsRead = new LatestRead((...choice) => this.documents.list(...choice), {
    changedBy: 'document/',
  });

  protected get offersShared() {
    return !!this.resource.appConfig?.features?.clinicalDocuments;
  }

  protected get offersUpload() {
    return !!this.resource.appConfig?.features?.documents?.upload;
  }

  /** Another tap on the segment that shows already; at a tap on another one the list reads by itself. */
  protected readAgain(tapped: 'DOC' | 'UPL') {
    if (tapped === this.segment() && !this.list.isReading) void this.list.again();
  }
}
