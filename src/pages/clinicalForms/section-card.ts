import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { FormEntry, FormSection, FormTopic } from '../../records/form';
import { CONTROLS } from './controls/controls';
import { SectionLabel } from './section-label';

/** One field of a form: its question, and the control that its type asks for. */
@Component({
  selector: 'section-card',
  template: `
    @if (hasLabel) {
      <section-label [id]="name" [section]="section()" />
    }
    @if (control; as control) {
      <ng-container
        *ngComponentOutlet="control; inputs: { section: section(), topic: topic(), entry: entry(), name }"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 10px;
    }

    :host(.missing) {
      box-shadow: inset 0 0 0 2px var(--bad);
    }
  `,
  imports: [NgComponentOutlet, SectionLabel],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'card', role: 'group', '[attr.aria-labelledby]': 'hasLabel ? name : null' },
})
export class SectionCard {
  readonly section = input.required<FormSection>();
  readonly topic = input.required<FormTopic>();
  readonly entry = input.required<FormEntry>();
  protected readonly name = `field-${++count}`;

  /** A switch has its question beside it. */
  protected get hasLabel() {
    const { type, codify } = this.section();
    return type !== 'toggle' && (codify === 'Y' || codify === 'N');
  }

  /** None for a type that the app doesn't know: the question shows alone. */
  protected get control() {
    return CONTROLS[this.section().type];
  }
}

let count = 0;
