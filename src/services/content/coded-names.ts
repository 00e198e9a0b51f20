import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';

/** "R101#Dr. Anna Berg": a code of the hospital's directory, and a text for whoever doesn't know it. */
type CodeWithFallback = string | null | undefined;

/** The doctors and specialities of visits, of which the directory knows only those that can be booked. */
@Injectable({ providedIn: 'root' })
export class CodedNames {
  private readonly resource = inject(Resource);

  getDrNameLocal(id: CodeWithFallback) {
    const [code, fallback] = parts(id);
    const name = this.resource.getPractitionerName(code);
    return (name === this.resource.labels.lbl_doctor && fallback) || name;
  }

  getSpecialityNameLocal(id: CodeWithFallback) {
    const [code, fallback] = parts(id);
    const name = this.resource.getSpecialityName(code);
    return (name === this.resource.labels.lbl_speciality && fallback) || name;
  }

  getDrAvatar(id: CodeWithFallback) {
    return this.resource.getAvatarURLForDoctor(parts(id)[0]);
  }
}

const parts = (id: CodeWithFallback) => String(id ?? '').split('#');
