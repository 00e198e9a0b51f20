import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { FormEntry, FormSection } from '../../records/form';
import { BackEnd, refusal } from '../calls/back-end';
import { isWebAddress } from '../navigation/opener';
import { fieldsOf, pathsOf } from './fields';

const WITH_FILES = ['photo', 'file', 'draw'];

/**
 * Where those pictures, drawings and files of a form can be seen that the hospital has. The form itself keeps the
 * hospital's own references: it may still be sent. Every page that shows forms provides its own.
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
    for (const section of fieldsOf(form))
      if (WITH_FILES.includes(section.type) && pathsOf(section).length) void this.resolveFileUrl(section);
  }

  async resolveFileUrl(section: FormSection): Promise<void> {
    this.failures.delete(section);
    try {
      const path = `${this.resource.method_activity}/resolveFileUrl`;
      const addresses = await this.backEnd.call<string[] | null>('user', path, { paths: pathsOf(section) });
      if (!Array.isArray(addresses)) throw refusal(addresses);
      this.addresses.set(section, addresses.filter(isWebAddress));
    } catch (failure) {
      this.failures.set(section, failure);
    }
  }
}
