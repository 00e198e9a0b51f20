import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { FormHeader } from '../../components/form-header';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { VisitHeader } from '../../components/visit-header/visit-header';
import type { LocalizedCode } from '../../records/content';
import type { FormEntry, FormPatient, FormSection } from '../../records/form';
import type { Visit } from '../../records/visit';
import { FormAttachments } from '../../services/forms/attachments';
import { FieldNames } from '../../services/forms/field-names';
import { hasAnswer, sectionsOf } from '../../services/forms/fields';
import { bmiWords, evaluateScore } from '../../services/forms/scores';
import { StoredFiles } from '../../services/forms/stored-files';
import type { ClosesWith } from '../../services/navigation/navigation';
import { Resource } from '../resource/resource';
import { tickedOptions } from './answer-words';
import { FilledAnswer } from './filled-answer';
import { type TopicGroup, topicGroups } from './topic-groups';

/** A filled form, to be read only: before it is sent, or when somebody comes back to it. */
@Component({
  selector: 'page-form-display',
  templateUrl: 'formDisplay.html',
  styleUrl: 'formDisplay.css',
  imports: [UI, FormHeader, FilledAnswer, VisitHeader],
  hostDirectives: [Page],
  providers: [FieldNames, StoredFiles],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FormDisplay implements OnInit {
  formDetails: FormEntry[] = [];
  masterCodes: LocalizedCode[] = [];
  patientData?: FormPatient;
  /** It is still being filled: the page offers to go on with that, or to send it. */
  isUnsent = true;
  title?: string;
  /** The visit that the form is about. */
  visit?: Visit;
  /** When the form was filled in. */
  recordedDttm?: string;
  readonly modal!: ClosesWith<{ type: 'submit' }>;

  protected readonly resource = inject(Resource);
  protected readonly names = inject(FieldNames);
  private readonly files = inject(StoredFiles);
  private readonly attachments = inject(FormAttachments);
  protected viewtype: 'list' | 'grid' = 'list';
  protected groups: TopicGroup[] = [];
  protected areNamesRead = false;
  protected readonly sectionsOf = sectionsOf;
  protected readonly tickedOptions = tickedOptions;
  protected readonly bmiWords = bmiWords;
  protected readonly evaluateScore = evaluateScore;

  ngOnInit() {
    this.names.codes = this.masterCodes;
    this.areNamesRead = this.masterCodes.length > 0;
    void this.names
      .read()
      .catch((error) => console.warn('Some fields of the form stay without a name.', error))
      .then(() => (this.areNamesRead = true));
    this.groups = topicGroups(this.formDetails);
    this.files.read(this.formDetails);
  }

  /** In the list; the table shows every field, so that its columns stay in line. */
  protected isListed(section: FormSection) {
    if (section.type === 'check' || hasAnswer(section) || section.selectedOther) return true;
    return this.isUnsent && this.attachments.isWaiting(section);
  }

  protected submit() {
    void this.modal.dismiss({ type: 'submit' });
  }

  protected close() {
    void this.modal.dismiss();
  }
}
