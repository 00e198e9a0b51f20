import type { FormEntry, FormSection } from '../../records/form';
import type { Drawing } from '../../services/forms/attachments';
import { sectionsOf, topicsOf } from '../../services/forms/fields';

/** Everything that a patient can enter, as one text: it changes when an answer does, not when a topic opens. */
export function enteredAnswers(entries: FormEntry[], drawingOf: (section: FormSection) => Drawing | undefined): string {
  const sections = entries.flatMap(topicsOf).flatMap(sectionsOf);
  return JSON.stringify(
    sections.map((section) => [
      section.selected,
      section.selectedOther,
      section.selectedPic,
      section.selectedFile,
      section.dropdownOptionSelected,
      drawingOf(section)?.picture,
    ]),
  );
}
