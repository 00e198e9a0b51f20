import { inject, Injectable } from '@angular/core';
import type { PointGroup } from 'signature_pad';
import { LocalFiles } from '../../platform/local-files';
import type { FormEntry, FormSection } from '../../records/form';
import { tidyList } from '../../values/tidy-list';
import { BackEnd, refusal } from '../calls/back-end';
import { Session } from '../calls/session';
import { sectionsOf, topicsOf } from './fields';
import { WaitingFiles } from './waiting-files';

export interface Drawing {
  strokes: PointGroup[];
  /** Of the pad that the strokes were made on. */
  width: number;
  /** The picture as a data URL. */
  picture: string;
}

/** The pictures, files and drawings of forms: on this phone while a form is filled, at the hospital once it is sent. */
@Injectable({ providedIn: 'root' })
export class FormAttachments {
  private readonly backEnd = inject(BackEnd);
  private readonly files = inject(LocalFiles);
  private readonly waiting = inject(WaitingFiles);
  private readonly drawings = new WeakMap<FormSection, Drawing>();
  /** Where each file has arrived or will; none is sent twice, however often its form is. */
  private readonly paths = new Map<string, Promise<string>>();
  /** The paths in the answers of fields whose files aren't on this phone. */
  private readonly pathsElsewhere = new WeakMap<FormSection, string[]>();
  /** What stands in the answer of a field. */
  private readonly answered = new WeakMap<FormSection, string[]>();

  constructor() {
    inject(Session).personLeft.subscribe(() => this.paths.clear());
  }

  drawingOf(section: FormSection): Drawing | undefined {
    return this.drawings.get(section);
  }

  /** What can be seen only at the hospital, by its paths. */
  elsewhere(section: FormSection): string[] {
    return this.pathsElsewhere.get(section) ?? pathsOf(section);
  }

  /** Whether something of the field's is on this phone to be shown. */
  isWaiting(section: FormSection): boolean {
    return this.drawings.has(section) || this.referencesOf(section).length > 0;
  }

  keepDrawing(section: FormSection, drawing: Drawing) {
    this.drawings.set(section, drawing);
    // What was stored or sent is another drawing.
    delete section.selectedPic;
    delete section.selected;
  }

  /** Forgets one that has been sent already, too. */
  clearDrawing(section: FormSection) {
    this.drawings.delete(section);
    delete section.selected;
    delete section.selectedPic;
  }

  /** Lets the drawings wait on this phone as pictures do: a draft brings them back. */
  async storeDrawings(entries: FormEntry[]): Promise<void> {
    for (const section of fieldsOf(entries)) {
      const drawing = this.drawings.get(section);
      if (drawing && !section.selectedPic)
        section.selectedPic = [await this.files.keep(new Blob([JSON.stringify(drawing)]))];
    }
  }

  /**
   * Gets ready what waits on this phone, and forgets what doesn't: another one took it, or somebody has signed out since.
   * Answers false if something of that was never sent.
   */
  async restore(entries: FormEntry[]): Promise<boolean> {
    let isWhole = true;
    for (const section of fieldsOf(entries)) {
      for (const key of ['selectedPic', 'selectedFile'] as const) {
        const references = tidyList(section[key]);
        const areThere = await Promise.all(references.map((reference) => this.isThere(reference, section)));
        if (areThere.includes(true)) section[key] = references.filter((_, index) => areThere[index]);
        else delete section[key];
        if (areThere.includes(false) && pathsOf(section).length < references.length) isWhole = false;
      }
      const receipts = await Promise.all(
        [section.selectedPic, section.selectedFile]
          .flatMap(tidyList)
          .map((reference) => this.waiting.read(reference, 'path').catch(() => undefined)),
      );
      this.pathsElsewhere.set(
        section,
        pathsOf(section).filter((path) => !receipts.includes(path)),
      );
    }
    return isWhole;
  }

  private async isThere(reference: string, section: FormSection): Promise<boolean> {
    const isDrawing = section.type === 'draw';
    try {
      const file = await this.files.read(reference);
      if (file && isDrawing && !this.drawings.has(section))
        this.drawings.set(section, JSON.parse(await file.text()) as Drawing);
      return !!file;
    } catch {
      // A picture may be readable later; without its strokes, a drawing is none.
      return !isDrawing;
    }
  }

  /** Sends everything at once. The answers change when all of it has arrived, and not at all if something hasn't. */
  async upload(entries: FormEntry[], patientId: string): Promise<void> {
    const fields = fieldsOf(entries)
      .map((section) => ({ section, references: this.referencesOf(section) }))
      .filter(({ references }) => references.length);
    const paths = await Promise.all(
      fields.map(({ section, references }) =>
        Promise.all(references.map((reference) => this.pathOf(reference, section, patientId))),
      ),
    );
    fields.forEach(({ section, references }, index) => {
      this.answered.set(section, references);
      const earlier = Array.isArray(section.selected) ? (section.selected as string[]) : [];
      section.selected = section.type === 'draw' ? paths[index][0] : [...new Set([...earlier, ...paths[index]])];
    });
  }

  /** Takes those pictures and files out of the forms that the hospital hasn't taken: it may never do so. */
  removeUnsent(entries: FormEntry[], patientId: string) {
    const isSent = (reference: string) => this.paths.has(nameOf(reference, patientId));
    for (const section of fieldsOf(entries)) {
      const key = ({ photo: 'selectedPic', file: 'selectedFile' } as const)[section.type as string];
      const sent = this.referencesOf(section).filter(isSent);
      if (key && sent.length) section[key] = sent;
      else if (key) delete section[key];
    }
  }

  /** The hospital has the forms: what their answers name needn't wait on this phone any more. In a draft, some may. */
  async release(entries: FormEntry[]): Promise<void> {
    const sent = fieldsOf(entries).filter((section) => {
      const answered = this.answered.get(section) ?? [];
      return this.referencesOf(section).every((reference) => answered.includes(reference));
    });
    const references = sent.flatMap(({ selectedPic, selectedFile }) => [selectedPic, selectedFile].flatMap(tidyList));
    await this.waiting.release(references);
  }

  /** A drawing is its own reference. */
  private referencesOf(section: FormSection): string[] {
    switch (section.type) {
      case 'draw':
        return [this.drawings.get(section)?.picture ?? []].flat();
      case 'photo':
        return tidyList(section.selectedPic);
      case 'file':
        return tidyList(section.selectedFile);
      default:
        return [];
    }
  }

  private pathOf(reference: string, section: FormSection, patientId: string): Promise<string> {
    const name = nameOf(reference, patientId);
    let path = this.paths.get(name);
    if (!path) {
      path = this.send(reference, section, patientId);
      this.paths.set(name, path);
      path.catch(() => this.paths.delete(name));
    }
    return path;
  }

  private async send(reference: string, { type }: FormSection, patientId: string): Promise<string> {
    // It may have arrived before a restart.
    const path = type !== 'draw' && (await this.waiting.read(reference, 'path'));
    if (path) return path;
    const file = type === 'draw' ? await (await fetch(reference)).blob() : await this.files.read(reference);
    if (!file) throw new Error('The file is no longer on this phone.');
    const filename = type === 'file' ? 'random' : 'random.jpg';
    const reply = await this.backEnd.upload<{ filePath?: string }>('api/workflow/uploadImage', file, 'random', {
      patientId,
      filename,
    });
    if (!reply?.filePath) throw refusal(reply);
    if (type !== 'draw') await this.waiting.write(reference, 'path', reply.filePath);
    return reply.filePath;
  }
}

/** Two patients may make the same drawing. */
const nameOf = (reference: string, patientId: string) => `${patientId}/${reference}`;

/** What the answer names at the hospital. */
const pathsOf = ({ selected }: FormSection) => [selected || []].flat() as string[];

const fieldsOf = (entries: FormEntry[]) => entries.flatMap(topicsOf).flatMap(sectionsOf);
