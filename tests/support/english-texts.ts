import type { Page } from '@playwright/test';
import { fieldCodes } from '../../hospital/forms/field-codes.ts';
import type { Hospital } from '../../hospital/server.ts';

/** Dates are English in every language, and so is how long ago something was. */
const DATES =
  /\b((mon|tues?|wed(nes)?|thu(rs)?|fri|sat(ur)?|sun)(day)?|(jan|febr?)(uary)?|mar(ch)?|apr(il)?|may|june?|july?|aug(ust)?|(sept?|octo?|nov(em)?|dec(em)?)(ber)?|[ap]m|(in )?(an?|\d+)( few)? (second|minute|hour|day|month|year)s?( ago)?)\b/gi;

/** What people see of English words, but for dates and for what the hospital has written itself. */
export async function englishTexts(page: Page, { state }: Hospital): Promise<string[]> {
  const content = { ...state.content, labels: undefined };
  const written = JSON.stringify([{ ...state, content }, fieldCodes]);
  const texts = await page.evaluate(readTexts);
  return texts.filter((text) => {
    const words = text.replace(DATES, '').match(/[a-z][a-z’ ]*[a-z]/gi) ?? [];
    return words.some((each) => /[a-z]{2}/.test(each) && !written.includes(each));
  });
}

/** Runs in the page. */
function readTexts(): string[] {
  const isSeen = (element: Element) =>
    element.checkVisibility({ visibilityProperty: true }) && !element.closest('.unseen, script, style');
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const texts: string[] = [];
  while (walker.nextNode()) {
    const { data, parentElement } = walker.currentNode as Text;
    if (data.trim() && isSeen(parentElement!)) texts.push(data.trim());
  }
  const fields = document.querySelectorAll<HTMLInputElement>('input, textarea');
  const notices = document.querySelectorAll<HTMLElement & { message?: string }>('ion-toast');
  return [
    ...texts,
    ...[...fields].filter(isSeen).map(({ placeholder }) => placeholder),
    ...[...notices].map(({ message }) => message ?? ''),
  ];
}
