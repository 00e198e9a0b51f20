import type { Phone } from './phone.ts';
import { Rejection } from './system.ts';

/** A part of a form; files in base 64. */
interface Part {
  type: 'string' | 'base64File';
  key: string;
  value: string;
  fileName: string;
  contentType: string;
}

interface Request {
  url: string;
  method: string;
  headers: Record<string, string>;
  data?: string | Part[];
}

/**
 * Phones send by themselves whatever changes something, and nothing that the app does ends that. It goes out through the
 * page, where a test sees it as in a browser.
 */
export async function sendRequest(request: Request, { page, system }: Phone) {
  const answer = await page.evaluate(fetchFromPage, request).catch((error: Error) => {
    throw new Rejection(error.message);
  });
  const isJson = !!answer.headers['content-type']?.includes('application/json');
  return { ...answer, data: system.readText(answer.data, isJson) };
}

/** Runs in the page, whose own `fetch` leads to the bridge. */
async function fetchFromPage({ url, method, headers, data }: Request) {
  const { CapacitorWebFetch } = window as unknown as { CapacitorWebFetch: typeof fetch };
  const sent = new Headers(headers);
  let body = data as BodyInit | undefined;
  if (Array.isArray(data)) {
    // The browser writes the form anew, with a boundary of its own.
    sent.delete('content-type');
    const form = new FormData();
    for (const { type, key, value, fileName, contentType } of data) {
      if (type === 'string') form.append(key, value);
      else {
        const bytes = Uint8Array.from(atob(value), (letter) => letter.charCodeAt(0));
        form.append(key, new File([bytes], fileName, { type: contentType }));
      }
    }
    body = form;
  }
  const answer = await CapacitorWebFetch(url, { method, headers: sent, body });
  return { url, status: answer.status, headers: Object.fromEntries(answer.headers), data: await answer.text() };
}
