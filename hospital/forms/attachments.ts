import { randomUUID } from 'node:crypto';

/** Pictures, files and signatures of forms. Forms name them by a path; an address to open one is made when asked for. */
export class FormAttachments {
  private readonly attachments = new Map<string, { patientId: string; file: File }>();

  keep(patientId: string, file: File) {
    const path = `forms/${patientId}/${randomUUID()}`;
    this.attachments.set(path, { patientId, file });
    return path;
  }

  find(path: string) {
    return this.attachments.get(path);
  }
}
