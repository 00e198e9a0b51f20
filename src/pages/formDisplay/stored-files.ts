import { inject, Injectable } from '@angular/core';
import type { FormEntry, FormSection } from '../../records/form';
import { BackEnd, refusal } from '../../services/calls/back-end';
import { sectionsOf, topicsOf } from '../../services/forms/fields';
import { isWebAddress } from '../../services/navigation/opener';
import { Resource } from '../resource/resource';

const WITH_FILES = ['photo', 'file', 'draw'];

/**
 * Where the pictures, drawings and files of a filled form can be seen. The form itself keeps the hospital's own
 * references: it may still be sent.
 */
@Injectable()
export class StoredFiles {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly addresses = new Map<FormSection, string[]>();
  private readonly failures = new Map<FormSection, unknown>();

  of(section: FormSection): string[] {
    return this.addresses.get(section) ?? [];
  }

  failureOf(section: FormSection): unknown {
    return this.failures.get(section);
  }

  read(form: FormEntry[]) {
    for (const section of form.flatMap(topicsOf).flatMap(sectionsOf))
      if (WITH_FILES.includes(section.type) && section.selected) void this.resolveFileUrl(section);
  }

  async resolveFileUrl(section: FormSection): Promise<void> {
    this.failures.delete(section);
    try {
      const paths = [section.selected].flat();
      const path = `${this.resource.method_activity}/resolveFileUrl`;
      const addresses = await this.backEnd.call<string[] | null>('user', path, { paths });
      if (!Array.isArray(addresses)) throw refusal(addresses);
      this.addresses.set(section, addresses.filter(isWebAddress));
    } catch (failure) {
      this.failures.set(section, failure);
    }
  }
}
