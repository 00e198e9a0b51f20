import { inject, Injectable } from '@angular/core';
import type { PointGroup } from 'signature_pad';
import { LocalFiles } from '../../platform/local-files';
import type { FormEntry, FormSection } from '../../records/form';
import { fieldsOf } from './fields';

export interface Drawing {
  strokes: PointGroup[];
  /** Of the pad that the strokes were made on. */
  width: number;
  /** The picture as a data URL. */
  picture: string;
}

/** The drawings of forms that are being filled, by their fields. */
@Injectable({ providedIn: 'root' })
export class Drawings {
  private readonly files = inject(LocalFiles);
  private readonly drawings = new WeakMap<FormSection, Drawing>();

  of(section: FormSection): Drawing | undefined {
    return this.drawings.get(section);
  }

  keep(section: FormSection, drawing: Drawing) {
    this.clear(section);
    this.drawings.set(section, drawing);
  }

  /** Forgets one that has been stored or sent already, too. */
  clear(section: FormSection) {
    this.drawings.delete(section);
    delete section.selectedPic;
    delete section.selected;
  }

  /** Lets them wait on this phone as pictures do: a draft brings them back. */
  async store(entries: FormEntry[]): Promise<void> {
    for (const section of fieldsOf(entries)) {
      const drawing = this.drawings.get(section);
      if (drawing && !section.selectedPic && !section.selected)
        section.selectedPic = [await this.files.keep(new Blob([JSON.stringify(drawing)]))];
    }
  }

  /** Takes one that has waited, unless there is a newer one. Fails if its strokes can't be read. */
  async restore(section: FormSection, file: Blob): Promise<void> {
    if (!this.drawings.has(section)) this.drawings.set(section, JSON.parse(await file.text()) as Drawing);
  }
}
