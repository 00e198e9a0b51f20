import { fieldCodes } from '../forms/field-codes.ts';
import { Refusal, type Call, type Operations } from '../operation.ts';
import { requireLinked } from '../patients.ts';

export const forms = {
  getDomainCodes({ body }: Call<{ domain: string }>) {
    return body.domain === 'FORM_FIELD' ? fieldCodes : [];
  },

  /** A new address for each file, in the order of the paths. */
  resolveFileUrl({ account, body }: Call<{ paths: string[] }>, { attachments, files }) {
    return body.paths.map((path) => {
      const attachment = attachments.find(path);
      if (!attachment) throw new Refusal('We don’t have this file.', 404);
      requireLinked(account, attachment.patientId);
      return files.keep(attachment.file);
    });
  },
} satisfies Operations;

export const formUploads = {
  uploadImage({ account, body }: Call<{ patientId: string; upload?: File }>, { attachments }) {
    requireLinked(account, body.patientId);
    if (!body.upload?.size) throw new Refusal('The file is empty.');
    return { filePath: attachments.keep(body.patientId, body.upload) };
  },
} satisfies Operations;
