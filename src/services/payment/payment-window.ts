import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { InAppBrowser, type WatchedPage } from '../../platform/in-app-browser';
import type { PaymentRequest } from '../../records/payment';
import { emptyPageNote, formFilling } from './payment-form';

/** How the user has come back from the payment service's pages. */
export interface BankVisit {
  /** Open still, with the gateway's response page in it; nothing if the user has closed it. */
  window?: WatchedPage;
  /** The user has been past the first page, so that money may have been taken. */
  hasBegun: boolean;
}

/** Shows the payment service's pages and fills in what the app knows. */
@Injectable({ providedIn: 'root' })
export class PaymentWindow {
  private readonly resource = inject(Resource);
  private readonly browser = inject(InAppBrowser);

  /** Ends when the gateway's response page has loaded, or when the user closes the window. */
  visit(request: PaymentRequest, transactionId: string): Promise<BankVisit> {
    const { payment_url, person_context, labels } = this.resource;
    const filling = formFilling({
      billing_name: person_context.personName,
      currency_id: 'INR',
      amount_id: String(request.amount),
      language: 'EN',
      billing_tel: person_context.mobileNo,
      billing_email: person_context.emailId,
      order_id: String(transactionId),
      patient_id: request.formPatientId ?? request.patientId ?? undefined,
    });
    const firstPage = `${payment_url}initTransaction/`;
    let hasBegun = false;
    return new Promise((resolve, reject) => {
      /** The user can also fill the form by hand, and close an empty page. */
      const run = (script: string, window: WatchedPage) =>
        window.run(script).catch((refusal) => console.warn('The payment page was left as it is.', refusal));
      const opening = this.browser.watch(firstPage, {
        loaded: async (address) => {
          hasBegun ||= address !== firstPage;
          const window = await opening;
          void run(filling, window);
          if (address === `${payment_url}ccavResponseHandler/`) resolve({ window, hasBegun });
        },
        failed: async () => void run(emptyPageNote(labels.err_default_msg), await opening),
        closed: () => resolve({ hasBegun }),
      });
      opening.catch(reject);
    });
  }
}
