import { inject, Injectable } from '@angular/core';
import { LocalFiles } from '../../platform/local-files';
import type { FormEntry, FormSection } from '../../records/form';
import { tidyList } from '../../values/tidy-list';
import { BackEnd, refusal } from '../calls/back-end';
import { Session } from '../calls/session';
import { Drawings } from './drawings';
import { fieldsOf, pathsOf } from './fields';
import { WaitingFiles } from './waiting-files';

/** The pictures, files and drawings of forms: on this phone while a form is filled, at the hospital once it is sent. */
@Injectable({ providedIn: 'root' })
export class FormAttachments {
  private readonly backEnd = inject(BackEnd);
  private readonly files = inject(LocalFiles);
  private readonly waiting = inject(WaitingFiles);
  private readonly drawings = inject(Drawings);
  /** Where each file has arrived or will; none is sent twice, however often its form is. */
  private readonly paths = new Map<string, Promise<string>>();
  /** References of what lies on another phone, or went as somebody signed out. */
  private readonly missing = new Set<string>();
  /** What needn't wait on this phone once the hospital has the answer that names it. */
  private readonly arrived = new WeakMap<FormSection, string[]>();

  constructor() {
    inject(Session).personLeft.subscribe(() => this.paths.clear());
  }

  /** The photos or files of a field that are on this phone and still to be sent. */
  waitingIn({ type, selectedPic, selectedFile }: FormSection): string[] {
    const references = { photo: selectedPic, file: selectedFile }[type as string];
    return tidyList(references).filter((reference) => !this.missing.has(reference));
  }

  /** What goes with the field: first what the hospital has already. */
  allIn(section: FormSection): string[] {
    return [...pathsOf(section), ...this.waitingIn(section)];
  }

  /** Whether something of the field's is on this phone to be sent or shown. */
  isWaiting(section: FormSection): boolean {
    return !!this.drawings.of(section) || this.waitingIn(section).length > 0;
  }

  /**
   * Gets ready what waits on this phone. Answers false if there is more: it stays in the form, for the phone that has it.
   */
  async restore(entries: FormEntry[]): Promise<boolean> {
    let isWhole = true;
    for (const section of fieldsOf(entries)) {
      for (const reference of storedOf(section)) {
        if (await this.isThere(reference, section)) this.missing.delete(reference);
        else {
          this.missing.add(reference);
          isWhole &&= hasArrived(reference, section);
        }
      }
    }
    return isWhole;
  }

  private async isThere(reference: string, section: FormSection): Promise<boolean> {
    const isDrawing = section.type === 'draw';
    try {
      const file = await this.files.read(reference);
      if (file && isDrawing) await this.drawings.restore(section, file);
      return !!file;
    } catch {
      // A picture may be readable later; without its strokes, a drawing is none.
      return !isDrawing;
    }
  }

  /**
   * Sends everything at once. When all of it has arrived, the answers name it at the hospital, and nothing on this phone
   * any more; if something hasn't, or nobody wants to send the forms any more, they don't change at all.
   */
  async upload(entries: FormEntry[], patientId: string, isWanted = async () => true): Promise<boolean> {
    const fields = fieldsOf(entries);
    const paths = await Promise.all(
      fields.map((section) =>
        Promise.all(this.referencesOf(section).map((reference) => this.pathOf(reference, section, patientId))),
      ),
    );
    if (!(await isWanted())) return false;
    fields.forEach((section, index) => {
      const earlier = Array.isArray(section.selected) ? (section.selected as string[]) : [];
      if (paths[index].length)
        section.selected = section.type === 'draw' ? paths[index][0] : [...new Set([...earlier, ...paths[index]])];
      this.arrived.set(section, [...(this.arrived.get(section) ?? []), ...storedOf(section)]);
      delete section.selectedPic;
      delete section.selectedFile;
    });
    return true;
  }

  /** Takes those pictures and files out of the forms that the hospital hasn't taken: it may never do so. */
  removeUnsent(entries: FormEntry[], patientId: string) {
    const isUnsent = (reference: string) => !this.paths.has(nameOf(reference, patientId));
    for (const section of fieldsOf(entries)) this.remove(section, this.waitingIn(section).filter(isUnsent));
  }

  /** Takes pictures or files out of a field. */
  remove(section: FormSection, references: string[]) {
    for (const key of ['selectedPic', 'selectedFile'] as const) {
      const left = tidyList(section[key]).filter((reference) => !references.includes(reference));
      if (left.length) section[key] = left;
      else delete section[key];
    }
  }

  /** The hospital has the forms: what their answers name needn't wait on this phone any more. In a draft, some may. */
  async release(entries: FormEntry[]): Promise<void> {
    await this.waiting.release(fieldsOf(entries).flatMap((section) => this.arrived.get(section) ?? []));
  }

  /** A drawing is its own reference. */
  private referencesOf(section: FormSection): string[] {
    const drawing = section.type === 'draw' && this.drawings.of(section);
    return drawing ? [drawing.picture] : this.waitingIn(section);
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
    if (type !== 'draw') await this.waiting.arrive(reference, reply.filePath);
    return reply.filePath;
  }
}

/** Two patients may make the same drawing. */
const nameOf = (reference: string, patientId: string) => `${patientId}/${reference}`;

/** Earlier apps left the addresses of files in a form, "file:///…", beside the paths of those that had arrived. */
const hasArrived = (reference: string, section: FormSection) =>
  reference.includes('/') && pathsOf(section).length >= storedOf(section).length;

const storedOf = ({ selectedPic, selectedFile }: FormSection) => [selectedPic, selectedFile].flatMap(tidyList);
