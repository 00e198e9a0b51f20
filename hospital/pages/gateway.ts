/*
 * Walks a payer through three pages: an empty details form, a card form, and a closing page once
 * `charge` has run. No session links the steps; each form posts the order number and the amount
 * on, and `readForm` looks the transaction up afresh in the shared state. The forms reach the next
 * step by relative addresses, so the routes and their trailing slashes must stay in step with
 * them.
 */
import { Hono, type Context } from 'hono';
import { html } from 'hono/html';
import { cards, charge } from '../payments.ts';
import type { State } from '../state.ts';

/** The payment service's own pages: the payer's details, then the card, then the response. */
export function gatewayPages(state: State) {
  /** The form that was sent and the payment that it is about. */
  const readForm = async (c: Context) => {
    const form = new URLSearchParams(await c.req.text());
    const transaction = state.transactions.get(form.get('order_id') ?? '');
    // A transaction counts only if the amount sent equals the one on record. The comparison is
    // numeric, so `250.00` matches 250. An unknown order leaves undefined on the left, which
    // equals no number, so both cases end as undefined.
    return { form, transaction: transaction?.amount === Number(form.get('amount')) ? transaction : undefined };
  };

  return new Hono()
    .get('/gateway/initTransaction/', (c) => c.html(detailsPage))
    .post('/gateway/card/', async (c) => {
      const { transaction } = await readForm(c);
      return transaction ? c.html(cardPage(transaction.detail.transactionId, transaction.amount)) : unknownPayment(c);
    })
    .post('/gateway/ccavResponseHandler/', async (c) => {
      const { form, transaction } = await readForm(c);
      if (!transaction) return unknownPayment(c);
      // Awaited, so the payer sees the closing page only after the charge is done. Its result
      // isn't used: the page is the same for every charge that doesn't throw.
      await charge(transaction, form.get('card') ?? '', state);
      return c.html(page('Thank you', html`<p>Please wait. We are taking you back to the app.</p>`));
    });
}

/**
 * Built once at load, which works because `page` is a hoisted function declaration; as a `const`
 * arrow further down it would throw here. The amount is read-only and four fields are hidden, so
 * their values have to come from outside the page, not from the payer's typing.
 */
const detailsPage = page(
  'Your payment',
  html`<form method="post" action="../card/">
    <label>Amount<input id="amount_id" name="amount" readonly /></label>
    <label>Name<input id="billing_name" name="name" required autocomplete="name" /></label>
    <label>Phone<input id="billing_tel" name="phone" type="tel" /></label>
    <label>E-mail<input id="billing_email" name="email" type="email" /></label>
    <input id="currency_id" name="currency" type="hidden" />
    <input id="language" name="language" type="hidden" />
    <input id="order_id" name="order_id" type="hidden" />
    <input id="patient_id" name="patient" type="hidden" />
    <button>Continue</button>
  </form>`,
);

/**
 * The heading rounds to two decimals, but the hidden field carries the unrounded amount, since the
 * next step compares it with the record exactly. The test card buttons fill the `card` field of
 * the document's first form, so that order and name must stay.
 */
const cardPage = (orderId: string, amount: number) =>
  page(
    `Pay INR ${amount.toFixed(2)}`,
    html`<form method="post" action="../ccavResponseHandler/">
        <label>Card number<input name="card" inputmode="numeric" required autocomplete="off" /></label>
        <label>Expires<input name="expires" placeholder="MM / YY" inputmode="numeric" /></label>
        <label>Security code<input name="code" inputmode="numeric" maxlength="4" /></label>
        <input name="order_id" type="hidden" value="${orderId}" />
        <input name="amount" type="hidden" value="${amount}" />
        <button>Pay</button>
      </form>
      <h2>Test cards</h2>
      <ul>
        ${Object.entries(cards).map(
          ([number, { text }]) =>
            html`<li>
              <button type="button" onclick="document.forms[0].card.value = '${number}'">${number}</button> ${text}
            </li>`,
        )}
      </ul>`,
  );

/**
 * Answers alike for an unknown order and for an amount that doesn't match.
 */
const unknownPayment = (c: Context) =>
  c.html(page('Payment not found', html`<p>Please close this page and start again.</p>`), 404);

function page(title: string, content: ReturnType<typeof html>) {
  return html`<!doctype html>
    <html lang="en">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body {
          max-width: 26rem;
          margin: 0 auto;
          padding: 20px;
          font:
            17px/1.5 system-ui,
            sans-serif;
          color: #1d2433;
        }
        h1 {
          font-size: 24px;
        }
        h2 {
          margin-top: 32px;
          font-size: 15px;
        }
        form,
        label {
          display: grid;
          gap: 16px;
        }
        label {
          gap: 4px;
          font-size: 15px;
          font-weight: 600;
        }
        input {
          padding: 12px;
          border: 1px solid #b9c0cf;
          border-radius: 8px;
          font: inherit;
          font-weight: 400;
        }
        input[readonly] {
          border-color: transparent;
          background: #eef0f5;
        }
        form button {
          padding: 14px;
          border: 0;
          border-radius: 8px;
          background: #2d3f8f;
          color: white;
          font: inherit;
          font-weight: 600;
        }
        ul {
          padding: 0;
          list-style: none;
          font-size: 15px;
        }
        li button {
          min-height: 40px;
          padding: 0;
          border: 0;
          background: none;
          color: #2d3f8f;
          font: inherit;
          text-decoration: underline;
        }
      </style>
      <h1>${title}</h1>
      ${content}
    </html>`;
}
