/*
 * Makes the feedback form of a visit, either empty or filled from a number of stars and some
 * words. The filling goes by position, so reordering the topics or their sections means changing
 * the indexes in `feedbackOn` too.
 */
import type { VisitFeedback } from '../../src/records/feedback.ts';
import type { FormDefinition } from '../../src/records/form.ts';
import { ask, coded, MANDATORY, onlyIf, options, OUTCOME } from './fields.ts';

/** What the hospital asks after a visit. */
const feedbackForm = (): FormDefinition => ({
  topics: [
    {
      id: 1,
      topic: 'Your visit',
      sections: [
        ask('rating', 'How was your visit?', { maxValue: 5, ...MANDATORY, ...OUTCOME }),
        coded('segment', 'FBWAIT', {
          answer: options('Not at all', '15 minutes', 'Half an hour', 'Longer'),
          ...OUTCOME,
        }),
        ask('check', 'What was good?', { answer: options('The doctor', 'The nurses', 'The reception', 'The rooms') }),
        coded('radio', 'FBAGAIN', { answer: options('Yes', 'Not sure', 'No'), ...OUTCOME }, MANDATORY),
        ask('longText', 'What should have been different?', onlyIf('FBAGAIN', ['Not sure', 'No'])),
      ],
    },
    { id: 2, topic: 'In your own words', sections: [ask('longText', 'What else would you like to tell us?')] },
  ],
});

/** The form to fill, or the filled one where the patient has answered. `null`: nobody asks about this visit. */
export function feedbackOn(given?: [stars: number, words: string] | null, recordedDttm?: string): VisitFeedback {
  // Only `null` means no form; when the argument is left out, the form comes back empty and
  // incomplete.
  if (given === null) return { isComplete: false };
  const feedback = { isComplete: !!given, feedbackForm: feedbackForm() };
  if (!given) return feedback;
  const [visit, words] = feedback.feedbackForm.topics!.map(({ sections = [] }) => sections);
  const [stars, text] = given;
  visit[0].selected = stars;
  // The other answers follow from the stars: 5 gives "Not at all" and "Yes", 4 "Half an hour" and
  // "Yes", 3 "Half an hour" and "Not sure".
  visit[1].selected = stars > 4 ? 'Not at all' : 'Half an hour';
  visit[2].selected = 'The doctor,The nurses';
  // Marks the same two options that the text above names; both have to agree.
  for (const answer of visit[2].answer!.slice(0, 2)) answer.selected = true;
  visit[3].selected = stars > 3 ? 'Yes' : 'Not sure';
  words[0].selected = text;
  return { ...feedback, recordedDttm };
}
