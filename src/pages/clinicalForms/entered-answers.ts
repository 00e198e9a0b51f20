import type { FormEntry, FormSection } from '../../records/form';
import type { Drawing } from '../../services/forms/drawings';
import { fieldsOf } from '../../services/forms/fields';
import { formContent } from '../../services/forms/form-content';

/** Everything that a patient can enter, as one text: it changes when an answer does, not when a topic opens. */
export function enteredAnswers(entries: FormEntry[], drawingOf: (section: FormSection) => Drawing | undefined): string {
  const drawings = fieldsOf(entries).map(drawingOf);
  return [...entries.map(({ noteContent }) => formContent(noteContent)), ...drawings.map((one) => one?.picture)].join();
}
