import { ChangeDetectionStrategy, Component, type DoCheck, ElementRef, inject, type OnInit } from '@angular/core';
import { FormHeader } from '../../components/form-header';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { VisitHeader } from '../../components/visit-header/visit-header';
import type { FormEntry, FormPatient, FormResult, FormSection } from '../../records/form';
import { ServiceFailure, TurnedAway } from '../../records/service';
import type { Visit } from '../../records/visit';
import { Failures } from '../../services/errands/failures';
import { FormAttachments } from '../../services/forms/attachments';
import { missingFields } from '../../services/forms/checks';
import { ComingAnswers } from '../../services/forms/coming-answers';
import { Drawings } from '../../services/forms/drawings';
import { FieldNames } from '../../services/forms/field-names';
import { isReadable } from '../../services/forms/fields';
import { filledForm } from '../../services/forms/outcomes';
import { processForm } from '../../services/forms/preparation';
import { OpenTopic } from '../../services/forms/repeats';
import { StoredFiles } from '../../services/forms/stored-files';
import { Navigation } from '../../services/navigation/navigation';
import type { ClosesWith } from '../../services/navigation/navigation';
import { PageStack } from '../../services/navigation/page-stack';
import { pause } from '../../values/pause';
import { Resource } from '../resource/resource';
import { enteredAnswers } from './entered-answers';
import { FormQuestions } from './form-questions';
import { FormTopics } from './form-topics';

/** How long a form that is being closed waits for a photo, in milliseconds. */
const PATIENCE = 10_000;

/**
 * Lets a patient fill the forms that are handed in. The answers stand in those same records, also when the page closes
 * without a result. Closes with a `FormResult`.
 */
@Component({
  selector: 'page-clinical-forms',
  templateUrl: 'clinicalForms.html',
  styleUrl: 'clinicalForms.css',
  imports: [UI, FormHeader, FormTopics, VisitHeader],
  hostDirectives: [Page],
  providers: [ComingAnswers, FieldNames, StoredFiles],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '(document:visibilitychange)': 'keepAnswers()' },
})
export class ClinicalForms implements OnInit, DoCheck {
  concept: FormEntry[] = [];
  patient?: FormPatient;
  /** The visit that the form is about. */
  visit?: Visit;
  /** Stands in the header in place of the patient. */
  title?: string;
  /** The form belongs to a task: it can be finished later. */
  tasks = false;
  hidePreview = false;
  /** How much of a medicine there is. */
  qty = 0;
  /** Keeps the forms for another time: there are answers in them that aren't sent yet. */
  keep?: () => void;
  readonly modal!: ClosesWith<FormResult>;

  protected readonly resource = inject(Resource);
  protected readonly open = new OpenTopic();
  protected readonly coming = inject(ComingAnswers);
  private readonly names = inject(FieldNames);
  private readonly attachments = inject(FormAttachments);
  private readonly drawings = inject(Drawings);
  private readonly files = inject(StoredFiles);
  private readonly questions = inject(FormQuestions);
  private readonly failures = inject(Failures);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  /** The forms once they are ready to be filled. */
  protected form?: FormEntry[];
  protected failure?: unknown;
  protected btnDisabled = false;
  /** Fields that still need an answer: they stand out once the patient has tried to submit. */
  protected missing: FormSection[] = [];
  private marksMissing = false;
  private answersAtStart = '';
  /** As they were when the forms were opened or kept last. */
  private keptAnswers = '';
  /** Whether the user leaves the form, from the tap on. */
  private leaving?: Promise<boolean>;

  ngOnInit() {
    void this.prepare();
  }

  protected async prepare() {
    this.failure = undefined;
    try {
      // Sent back empty, a form that can't be read would count as filled.
      if (!this.concept.every(isReadable)) throw new ServiceFailure();
      await this.names.read();
      const isWhole = await this.attachments.restore(this.concept);
      this.files.read(this.concept);
      processForm(this.concept, this.patient?.patientInfo);
      this.form = this.concept;
      this.answersAtStart = this.keptAnswers = this.answers();
      if (!isWhole) void this.questions.tellMissingFiles();
    } catch (error) {
      this.failure = error;
    }
  }

  ngDoCheck() {
    if (this.form && this.marksMissing) this.missing = missingFields(this.form, this.isWaiting);
  }

  protected get teamName() {
    return this.form?.findLast(({ team }) => team)?.team;
  }

  /** Whether everything is there that goes with the form. */
  protected get isReady() {
    return !!this.form && !this.btnDisabled && !this.coming.areAny;
  }

  protected async close() {
    if (this.leaving) return;
    // What is being submitted is new to the hospital, even if nothing has changed since the form was opened.
    const hasAnswers = !!this.form && (!this.isReady || this.answers() !== this.answersAtStart);
    this.leaving = hasAnswers ? this.questions.wantsToClose() : Promise.resolve(true);
    if (await this.leaving) {
      // A photo that comes later would be gone once the phone has ended the app.
      await Promise.race([this.coming.ended(), pause(PATIENCE)]);
      await this.keepAnswers();
      await this.modal.dismiss({ text: 'closed' });
    }
    this.leaving = undefined;
  }

  /**
   * Also when another app comes to the front, as the camera: the phone may end this one meanwhile. A phone that goes dark
   * says nothing before, so each topic is kept as the next one opens.
   */
  protected async keepAnswers() {
    const answers = this.answers();
    if (!this.form || (this.isReady && answers === this.keptAnswers)) return;
    this.keptAnswers = answers;
    await this.drawings.store(this.concept);
    this.keep?.();
  }

  protected async saveDraft() {
    const data = this.form!;
    await this.coming.wait(() => this.drawings.store(data));
    await this.modal.dismiss({ data, type: 'save' });
  }

  protected async previewForm() {
    const fields = { formDetails: this.form, masterCodes: this.names.codes, patientData: this.patient };
    const answer = await this.navigation.modal('formDisplay', fields);
    if (answer?.type === 'submit') await this.checkFormBeforeSubmit();
  }

  /** Hands the form back once, if nothing is missing and everything that belongs to it has arrived at the hospital. */
  protected async checkFormBeforeSubmit() {
    const { form } = this;
    if (!form || !this.isReady) return;
    this.btnDisabled = true;
    if (missingFields(form, this.isWaiting).length) {
      this.marksMissing = true;
      await this.questions.tellMandatoryFields();
      this.host.nativeElement
        .querySelector('.missing:not([aria-expanded=true])')
        ?.scrollIntoView({ behavior: 'smooth', block: 'center' });
    } else if (await this.uploadFiles(form)) {
      await this.modal.dismiss(filledForm(form));
      return;
    }
    this.btnDisabled = false;
  }

  private async uploadFiles(form: FormEntry[]): Promise<boolean> {
    const patientId = this.patient?.patientId ?? '';
    try {
      // Nothing is sent while the user thinks about leaving. Who has left may have the form open again, and change it.
      const isWanted = async () => !(await this.leaving) && (await this.stack.isShown(this));
      return await this.attachments.upload(form, patientId, isWanted);
    } catch (error) {
      console.warn('A form keeps its files for another try.', error);
      if (!(await this.stack.isShown(this))) return false;
      if (error instanceof TurnedAway) await this.failures.tell(error);
      else if (await this.questions.wantsToRemoveFiles(error)) this.attachments.removeUnsent(form, patientId);
      return false;
    }
  }

  private readonly isWaiting = (section: FormSection) => this.attachments.isWaiting(section);

  private answers() {
    return enteredAnswers(this.concept, (section) => this.drawings.of(section));
  }
}
