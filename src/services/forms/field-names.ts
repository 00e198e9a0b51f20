import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { LocalizedCode } from '../../records/content';
import type { FormSection } from '../../records/form';
import { sameId } from '../../values/lookups';
import { tidyList } from '../../values/tidy-list';
import { BackEnd } from '../calls/back-end';

/** What the fields of a form are called. Every page that shows forms provides its own and reads the codes anew. */
@Injectable()
export class FieldNames {
  /** The names of the hospital's coded fields. */
  codes: LocalizedCode[] = [];
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);

  async read(): Promise<void> {
    const path = `${this.resource.method_activity}/getDomainCodes`;
    this.codes = tidyList(await this.backEnd.call<LocalizedCode[]>('user', path, { domain: 'FORM_FIELD' }));
  }

  /** A plain field has its own question, a coded one the name that the form or the hospital gives it. */
  of({ codify, question, domainName, domainCode }: FormSection): string {
    return codify === 'Y' ? domainName || this.getMasterName(domainCode) : String(question?.[0]?.text ?? '');
  }

  private getMasterName(code: string | undefined) {
    return this.codes.findLast((known) => sameId(known.code, code))?.name ?? '';
  }
}
