/*
 * Builds a questionnaire of six topics, each from its own function, so that answers written into
 * one copy of the form don't show up in the next. `ask` puts its extras on the section itself,
 * while `coded` takes two sets: controls, which go into `domainControls`, and then what belongs on
 * the section. Conditions name a coded field of their own topic, so the two have to stay together
 * when topics are rearranged.
 */
import type { FormDefinition, FormTopic } from '../../src/records/form.ts';
import { ask, coded, MANDATORY, onlyIf, options, OUTCOME } from './fields.ts';

/**
 * Goes in as controls of a coded field, alone or spread beside its limits as for SWELLING.
 */
const unit = (name: string) => ({ uom: { available: true, name } });

/**
 * The pregnancy question compares with the code 'F', not with the label "Female", so a changed
 * code has to change in both places. Fields without controls, such as CONTACT, still pass `{}`:
 * otherwise MANDATORY would land in `domainControls`, where `requireAnswers` doesn't look for it.
 */
const aboutYou = (): FormTopic => ({
  id: 'ABOUT',
  topic: 'About you',
  sections: [
    ask('caption', 'Please fill this in at home, with your medicines at hand.'),
    coded('radio', 'SYSGENDER', { answer: options(['Female', { code: 'F' }], ['Male', { code: 'M' }]) }),
    ask('toggle', 'Could you be pregnant?', onlyIf('SYSGENDER', 'F')),
    coded('numericInteger', 'SYSAGE', unit('years')),
    coded('numericInteger', 'SYSHEIGHT', unit('cm'), MANDATORY),
    coded('numericDecimal', 'SYSWEIGHT', unit('kg'), MANDATORY),
    coded('text', 'CONTACT', {}, MANDATORY),
    ask('text', 'Their phone number', MANDATORY),
    ask('', 'Your family doctor'),
    ask('numericInteger', 'How many people live with you?'),
    ask('toggle', 'Will somebody be at home with you in the first week?'),
    ask('captionEnd', ''),
  ],
});

/**
 * Two conditions build on each other: SMOKES opens CIGARETTES, and CIGARETTES opens the offer of
 * help, with 'gt' and `eq: false`, so 6 meets it and 5 doesn't. The ANAESTHETIC options have no
 * codes, so that condition repeats the label word for word. One ALLERGY option contains a comma; a
 * choice stored as text joined by commas, as in the feedback form, couldn't simply be split here.
 * Both linked results arrive with `selected` filled in.
 */
const health = (): FormTopic => ({
  id: 'HEALTH',
  topic: 'Your health',
  sections: [
    ask('numericDecimal', 'Your temperature this morning in °C'),
    ask('check', 'Do you have one of these?', {
      answer: options('Pacemaker', 'Hearing aid', 'False teeth', 'Contact lenses'),
    }),
    coded('check', 'ALLERGY', {
      significant: true,
      answer: options(['Penicillin', { significant: true }], 'Latex', 'Plasters', 'Nuts, even a trace'),
      ...OUTCOME,
    }),
    coded('radio', 'ANAESTHETIC', { answer: options('No', 'Yes, all went well', 'Yes, with problems') }, MANDATORY),
    ask('text', 'What were the problems?', { ...onlyIf('ANAESTHETIC', 'Yes, with problems'), ...MANDATORY }),
    coded('toggle', 'SMOKES', OUTCOME),
    coded('numericIntegerRange', 'CIGARETTES', { minValue: 1, maxValue: 60 }, onlyIf('SMOKES', true)),
    ask('toggle', 'Shall we help you to stop?', onlyIf('CIGARETTES', '5', 'gt')),
    coded('longText', 'ILLNESSES', {
      templates: [
        { title: 'None', content: 'No other illnesses.' },
        { title: 'Heart', content: 'I have a heart disease, namely ' },
      ],
    }),
    ask('segment', 'Your blood group', {
      answer: options('A+', 'A−', 'B+', 'B−', 'AB+', 'AB−', '0+', '0−', 'Unknown'),
    }),
    coded(
      'resultLinked',
      'SUGARRESULTS',
      { typeOfResult: 'D', selectedDomainCode: 'HbA1c' },
      {
        selected: [
          { resultNum: 7.1, normalcyInd: 'H' },
          { resultNum: 7.6, normalcyInd: 'H' },
        ],
      },
    ),
    ask('resultLinked', 'Your last blood pressures', {
      domainControls: { typeOfResult: 'C', previousResultCareElement: { conceptName: 'Upper value' } },
      selected: [
        { resultNum: 134, normalcyInd: '' },
        { resultNum: 148, normalcyInd: 'H' },
      ],
    }),
  ],
});

/**
 * Limits and steps belong together: 0.5 to 16 in steps of 0.5 gives 32 values, and 0 to 60 in
 * steps of 5 gives 13. The normal range of SWELLING, 32 to 42, lies within what can be entered, 25
 * to 60, so values outside the normal can still be given.
 */
const knee = (): FormTopic => ({
  id: 'KNEE',
  topic: 'Your knee',
  sections: [
    ask('radio', 'Which knee is it?', { answer: options('Left', 'Right', 'Both'), ...MANDATORY, ...OUTCOME }),
    ask('numericIntegerRange', 'Pain on stairs, from 0 to 10', { minValue: 0, maxValue: 10 }),
    ask('numericDecimalRange', 'Hours on your feet each day', { minValue: 0.5, maxValue: 16, stepCounter: 0.5 }),
    coded('numericDecimalRange', 'SWELLING', {
      minValue: 25,
      maxValue: 60,
      normalLow: 32,
      normalHigh: 42,
      ...unit('cm'),
    }),
    ask('range', 'How well do you sleep, from 1 to 10?', { minValue: 1, maxValue: 10, stepCounter: 1 }),
    coded('range', 'WALKING', { minValue: 0, maxValue: 60, stepCounter: 5 }),
    coded('timePeriod', 'PAINFOR', {
      dropdownOptions: [{ name: 'Weeks' }, { name: 'Months', default: true }, { name: 'Years' }],
    }),
    ask('timePeriod', 'How long can you sit without pain?', {
      dropdownOptions: [{ name: 'Minutes', default: true }, { name: 'Hours' }],
    }),
    coded('segment', 'WORSE', { answer: options('Morning', 'Daytime', 'Evening', 'Night') }),
    coded('photo', 'KNEEPHOTO'),
  ],
});

/**
 * Only the fields with `multiSelect` take several answers. The photo and file fields hold paths of
 * uploads: `requireAttachments` refuses the form if one of them wasn't kept for the same patient,
 * so the upload has to come first. Left empty, they pass.
 */
const dailyLife = (): FormTopic => ({
  id: 'LIFE',
  topic: 'Medicines and food',
  sections: [
    coded('select', 'PAINKILLERS', {
      multiSelect: true,
      answer: options('Paracetamol', 'Ibuprofen', 'Naproxen', 'None'),
      ...OUTCOME,
    }),
    ask('select', 'Where would you like to recover?', { answer: options('At home', 'With my family', 'In a clinic') }),
    coded('selectInputComposite', 'DIET', {
      multiSelect: true,
      answer: options('Everything', 'No meat', 'No pork', 'No milk'),
    }),
    ask('selectInputComposite', 'How do you come to the hospital?', { answer: options('By car', 'By taxi', 'By bus') }),
    ask('photo', 'A picture of your medicine boxes'),
    ask('file', 'The letter of your family doctor'),
    coded('file', 'OLDREPORT'),
  ],
});

/**
 * Four kinds of field, each once coded and once asked. None is mandatory, so this topic may stay
 * empty without `requireAnswers` refusing the form.
 */
const dates = (): FormTopic => ({
  id: 'DATES',
  topic: 'Dates and times',
  sections: [
    coded('date', 'LASTDOSE'),
    ask('date', 'Your last visit to the dentist'),
    coded('time', 'MEDTIME'),
    ask('time', 'When do you usually get up?'),
    coded('dateAndTime', 'LASTFEVER'),
    ask('dateAndTime', 'When would you like to come and see the ward?'),
    coded('dateTimeSegment', 'CALLBACK'),
    ask('dateTimeSegment', 'When may the anaesthetist call you?'),
  ],
});

/**
 * `coded` sets no question, so the REMINDER caption brings its text along in the last argument;
 * the `captionEnd` with the same code belongs to it. SIGNATURE is mandatory and depends on no
 * condition, so a finished form without it is refused, and its path has to be that of a file kept
 * for this patient.
 */
const signatures = (): FormTopic => ({
  id: 'SIGN',
  topic: 'Last questions',
  sections: [
    ask('longText', 'What worries you about the operation?', { rows: 5 }),
    ask('rating', 'How well have we explained everything?', { maxValue: 5 }),
    coded('rating', 'TRUST', OUTCOME, { maxValue: 5 }),
    coded('caption', 'REMINDER', {}, { question: [{ text: 'Sign below, please. It stands for: all this is true.' }] }),
    coded('draw', 'SIGNATURE', {}, MANDATORY),
    ask('draw', 'Signature of whoever has helped you'),
    coded('captionEnd', 'REMINDER'),
  ],
});

/** The longest form of the hospital: it has every kind of field, once of its own and once from the code list. */
export const beforeOperation = (): FormDefinition => ({
  topics: [aboutYou(), health(), knee(), dailyLife(), dates(), signatures()],
});
