/**
 * A clinical form, exactly as the back end sends it. The answers are written into these same records and go back with
 * them, and so does every key that the app doesn't know.
 */
import type { YesNoFlag } from './content';

export interface FormDefinition {
  topics?: FormTopic[];
}

/** A form on its way to the patient and back. */
export interface FormEntry {
  /** Of a task's form: its `noteTypeCode`. "PAIN1" names the pain that a number stands for. */
  noteCode?: string;
  noteContent: FormDefinition;
  /** The form's title. */
  label?: string;
  /** The care team. */
  team?: string;
  /** What a "PRESFRQ" and a "PRESROUTE" field offer in place of their own options. */
  frequencyApplicable?: { Freqcode: string | number; Freqdesc: string }[];
  routeApplicable?: { routecode: string | number; routedesc: string }[];
}

/** Counts as set unless it is missing, null, false, 0 or "". */
export type FormFlag = boolean | string | number | null;

/** When something shows: while the answer to a field compares like this. */
export interface DisplayCondition {
  conditional?: FormFlag;
  /** `domainCode` of the field whose answer is tested. */
  conditionalFieldCode?: string;
  conditionalFieldValue?: string | number | boolean | { value: string | number }[];
  /** `lg` is "lt", "gt", "in" or "notin"; anything else means "equals". `eq` makes "lt" and "gt" inclusive. */
  operation?: { lg?: string | null; eq?: FormFlag };
}

export interface FormTopic extends DisplayCondition {
  /** Shared by the repeats of a topic. */
  id?: string | number;
  topic: string;
  sections?: FormSection[];
  /** The topic can be repeated. */
  multiple?: FormFlag;
  /** The topic that holds the field whose answer is tested. */
  conditionalTopicId?: string | number;
  results?: ScoreBand[];
  /** Answers of the topic count in the form's balance of intake and output. */
  ioChart?: FormFlag;
  /** "Y" shows the body mass index. */
  formulaApplicable?: YesNoFlag;
  linkedToSystemList?: FormFlag;
  /** "CURRENTMED": the patient's current medicines. */
  systemList?: string;

  /** Written by the app: a repeat of the topic before it. */
  subTopic?: FormFlag;
  enterFlag?: boolean;
  /** Stands only in what is sent. */
  showTopicInPreview?: boolean;
}

/** What a total score means. Bounds are inclusive; "" leaves a side open. */
export interface ScoreBand {
  from: number | string;
  to: number | string;
  name: string;
  /** Goes back as the topic's outcome. */
  value: string;
}

export type FormSectionType =
  | 'text'
  | 'longText'
  | 'numericInteger'
  | 'numericDecimal'
  | 'range'
  | 'numericIntegerRange'
  | 'numericDecimalRange'
  | 'timePeriod'
  | 'rating'
  | 'toggle'
  | 'radio'
  | 'select'
  | 'selectInputComposite'
  | 'segment'
  | 'check'
  | 'date'
  | 'time'
  | 'dateAndTime'
  | 'dateTimeSegment'
  | 'photo'
  | 'file'
  | 'draw'
  | 'resultLinked'
  | 'caption'
  | 'captionEnd';

/** One field of a topic. */
export interface FormSection extends FormControls, DisplayCondition, FormAnswerState {
  type: FormSectionType | '';
  /** "Y": the field is one of the hospital's codes and has its options and limits in `domainControls`. */
  codify: YesNoFlag;
  domainCode?: string;
  /** The label of a codified field; else the code's own name. */
  domainName?: string;
  /** The first text is the label of a plain field and the text of a caption. */
  question?: FormText[];
  mandatory?: string | boolean;
  rows?: number | string;
  /** Intake or output. */
  ioType?: 'i' | 'o';
  defaultOnFormLoad?: FormFlag;
  domainControls?: DomainControls;
}

export interface FormText {
  text: string;
}

/** The options and limits of a field. */
export interface FormControls {
  answer?: FormAnswer[];
  minValue?: number | string;
  /** Also the number of stars of a rating. */
  maxValue?: number | string;
  stepCounter?: number | string;
  multiSelect?: FormFlag;
  /** Prepared texts to choose from. */
  templates?: { title: string; content: string; default?: FormFlag }[];
  /** The units of a time period. */
  dropdownOptions?: { name: string; default?: FormFlag }[];
  /** The answer goes back as an outcome too. */
  outcomeField?: { available?: FormFlag };
}

export interface DomainControls extends FormControls {
  significant?: FormFlag;
  uom?: { available?: FormFlag; name?: string; formula?: string };
  normalLow?: number | string;
  normalHigh?: number | string;
  /** Of a "resultLinked" field: results of a code ("D") or of a care concept ("C"). */
  typeOfResult?: 'D' | 'C';
  selectedDomainCode?: string;
  previousResultCareElement?: { conceptName?: string };
}

/** One option. */
export interface FormAnswer {
  /** The first text is the label, and what stands in `selected` once it is chosen. */
  localName: FormText[];
  code?: string;
  default?: FormFlag;
  score?: number | string | null;
  significant?: FormFlag;
  /** The tick of an option of a "check" field. */
  selected?: boolean;
}

/** An earlier result that a "resultLinked" field shows. */
export interface LinkedResult {
  resultNum: string | number;
  /** As the `Normalcy Ind` of a report's result. */
  normalcyInd: string;
}

/** What the app writes into a field. */
export interface FormAnswerState {
  /**
   * The answer. It is missing until there is one, and "" once a text, a number or a date was erased. Dates are ISO 8601
   * texts in UTC.
   */
  selected?: string | number | boolean | string[] | LinkedResult[] | null;
  selectedOther?: string;
  selectedDay?: string;
  /** Pictures and files that wait on a phone until the form is sent, by their references there. */
  selectedPic?: string[];
  selectedFile?: string[];
  /** The chosen unit of a time period. */
  dropdownOptionSelected?: string;
  /** Both follow from the answer, and stand only in what is sent. */
  selectedCode?: string;
  resultIndicator?: 'H' | 'L' | null;
}

/** An answer that the hospital follows by itself. */
export interface FieldOutcome {
  name?: string;
  value?: FormAnswerState['selected'];
  significant: boolean;
}

export interface TopicOutcome {
  topic: string;
  /** The `value` of the score's band, or "". */
  outcome: string;
}

/** What a form closes with: filled, to be finished later, or left. */
export type FormResult = FilledForm | FormDraft | FormLeft;

/** The entries are the ones that were handed in, with the answers in them. */
export interface FilledForm {
  data: FormEntry[];
  outcome: FieldOutcome[];
  type: 'submit';
  topicOutcome: TopicOutcome[];
}

export interface FormDraft {
  data: FormEntry[];
  type: 'save';
}

export interface FormLeft {
  type?: undefined;
  text: 'closed';
}

/** Whom a form is about. */
export interface FormPatient {
  /** UHID. */
  patientId: string;
  patientInfo?: FormPatientInfo;
}

export interface FormPatientInfo {
  patientName?: string;
  location?: string | null;
  dob?: string;
  sex?: string;
}
