import { ChangeDetectionStrategy, Component, inject, type OnDestroy, type OnInit, viewChild } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { emptyFields, MissingFields } from '../../components/missing-fields';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { fitInto } from '../../platform/camera';
import type { LocalizedCode } from '../../records/content';
import type { NewDocument } from '../../records/document';
import { Session } from '../../services/calls/session';
import { Errands } from '../../services/errands/errands';
import { Unsent } from '../../services/errands/unsent';
import { Documents, uploadSubject } from '../../services/family/documents';
import { FileChooser } from '../../services/family/file-chooser';
import { PicturePrompt } from '../../services/family/picture-prompt';
import { Navigation } from '../../services/navigation/navigation';
import { PageStack } from '../../services/navigation/page-stack';
import { calendarDate, dateText } from '../../values/dates';
import { Resource } from '../resource/resource';
import { dataAddress } from './data-address';
import { joinPictures } from './join-pictures';
import { PictureStrip } from './picture-strip';

const PICTURE = { width: 720, height: 960, type: 'image/jpeg' } as const;

/** A scanned sheet, with its small print: 200 dots an inch. */
const SHEET = { width: 1654, height: 2339, type: 'image/jpeg' } as const;

/** Reports can be of several kinds; a clinical note or a prescription is what it is. */
const REPORTS = ['LAB', 'RAD', 'OTH'];

/** Adds a document to a patient's records: a file from the phone, or photographed pages. */
@Component({
  selector: 'page-scan',
  templateUrl: 'scan.html',
  imports: [UI, IonCheckbox, MissingFields, PictureStrip],
  hostDirectives: [Page],
  host: { '(document:visibilitychange)': 'keep()' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Scan implements OnInit, OnDestroy {
  /** The document's category; at first the kind that the list before this page shows. */
  cat!: string;
  /** The patient that the document is about. */
  uhid!: string;
  /** One file, or pictures. */
  choice: 1 | 2 = 2;

  protected readonly resource = inject(Resource);
  private readonly documents = inject(Documents);
  private readonly errands = inject(Errands);
  private readonly unsent = inject(Unsent);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly files = inject(FileChooser);
  private readonly pictures = inject(PicturePrompt);
  private readonly samePerson = inject(Session).watch();
  /** What kind of documents the list before this page shows. */
  private kind!: string;
  private firstChoice!: Scan['choice'];
  /** Tells it apart from others that wait for the same patient. */
  private id = Date.now();
  private isSent = false;
  /** The name under which it waits. */
  private keptAs?: string;
  private readonly missingFields = viewChild(MissingFields);

  protected catList: LocalizedCode[] = [];
  protected readonly today = calendarDate(new Date());
  protected pickedDate?: string;
  protected selectedOption = false;
  protected notes = '';
  protected file?: File;
  /** As data addresses. */
  protected imgArray: string[] = [];
  /** The form was to be sent before it was complete. */
  protected display = false;

  async ngOnInit() {
    this.kind = this.cat;
    this.firstChoice = this.choice;
    const offered = this.cat === 'LAB' ? REPORTS : [this.cat];
    this.catList = this.resource.getLocalizedMasterList('REPORT_TYPE').filter(({ code }) => offered.includes(code));
    this.cat = this.catList[0]?.code ?? '';
    if (this.choice === 1) void this.fileUpload();
    Object.assign(this, await this.unsent.anyOf(this.draftsOf(this.uhid)));
    this.keptAs = this.draft.name;
  }

  ngOnDestroy() {
    this.keep();
  }

  get subject() {
    return uploadSubject(this.uhid);
  }

  protected get isSending() {
    return this.errands.isRunning(this.subject);
  }

  /** A picture becomes the first page, as if it had been photographed. */
  protected async fileUpload() {
    const file = await this.files.choose();
    if (!file) return;
    try {
      if (await isPdf(file)) this.file = file;
      else await this.addPage(await fitInto(SHEET, file));
    } catch (error) {
      console.warn('The file is neither a PDF nor a picture.', error);
      this.resource.showError(this.resource.labels.err_no_document);
    }
  }

  protected async imageAlert() {
    const picture = await this.pictures.ask(PICTURE, 'paper');
    if (picture) await this.addPage(picture);
  }

  private async addPage(picture: Blob) {
    const address = await dataAddress(picture);
    this.imgArray = [...this.imgArray, address];
    this.choice = 2;
    this.keep();
  }

  /** Who wanted to add a file can choose another one in place of a picture. */
  protected deleteImg(position: number) {
    this.imgArray = this.imgArray.filter((_picture, index) => index !== position);
    this.choice = this.imgArray.length ? 2 : this.firstChoice;
    this.keep();
  }

  protected pickPatient(uhid: string) {
    this.uhid = uhid;
    this.keep();
  }

  protected pickDate(field: HTMLInputElement) {
    if (field.value && field.value <= this.today) this.pickedDate = field.value;
    else field.value = this.pickedDate ?? this.today;
  }

  protected get missing() {
    return emptyFields({ msg_category: this.cat, msg_notes: this.notes });
  }

  protected get missingFile() {
    const { err_no_file, err_no_image } = this.resource.labels;
    if (this.choice === 1) return this.file ? '' : err_no_file;
    return this.imgArray.length ? '' : err_no_image;
  }

  protected checkForm() {
    this.display = this.missing.length > 0 || !!this.missingFile;
    if (this.display) this.missingFields()?.show();
    else void this.upload();
  }

  /** Also when another app comes to the front, as the camera: the phone may end this one meanwhile. */
  protected keep() {
    // What is sent is kept until it has arrived.
    if (this.isSent || !this.samePerson()) return;
    const { name, content } = this.draft;
    // It shall not come back under another name, too.
    if (this.keptAs && this.keptAs !== name) void this.unsent.forget(this.keptAs);
    this.keptAs = name;
    void (this.imgArray.length || this.notes ? this.unsent.keep(name, content) : this.unsent.forget(name));
  }

  /** What waits until the hospital has taken it; a file that was chosen is still on the phone. */
  private get draft() {
    const { id, cat, pickedDate, selectedOption, notes, imgArray } = this;
    return { name: this.draftsOf(this.uhid) + id, content: { id, cat, pickedDate, selectedOption, notes, imgArray } };
  }

  private draftsOf(uhid: string) {
    return `${uploadSubject(uhid)}/${this.kind}/${this.choice}/`;
  }

  private async upload() {
    const document: NewDocument = {
      patientId: this.uhid,
      category: this.cat,
      // The back end gets a day that nobody has picked in a form of its own.
      reportDate: this.pickedDate ?? dateText('DD-MMM-YYYY')(this.today),
      reporter: '',
      note: this.notes,
      practAccess: this.selectedOption ? 'Y' : 'N',
    };
    const makeFile = async () => this.file ?? joinPictures(this.imgArray);
    this.isSent = true;
    this.isSent = !!(await this.documents.upload(makeFile, document, this.draft));
    // Another upload page may show by now.
    if (this.isSent && (await this.stack.isShown(this))) await this.navigation.pop();
  }
}

/** A phone often doesn't say what a file is, and its name may be wrong: the first bytes tell. */
const isPdf = async (file: File) => (await file.slice(0, 1024).text()).includes('%PDF-');
