import type { EnquiryBody } from '../../src/records/enquiry.ts';
import { failure, success, type Call, type Operations } from '../operation.ts';
import { addRequest } from '../requests.ts';

export const enquiries = {
  enquiry({ account, body }: Call<EnquiryBody>) {
    if (!body.enquiry.trim()) return failure('Please write down your question first.');
    addRequest(account, 'ENQ', body);
    return success();
  },
} satisfies Operations;
