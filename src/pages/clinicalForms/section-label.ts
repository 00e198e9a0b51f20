import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { RangeMark } from '../../components/range-mark';
import type { FormSection } from '../../records/form';
import { FieldNames } from '../../services/forms/field-names';
import { getRoundedValue, normalRange, showHighLow } from '../../services/forms/numbers';
import { Resource } from '../resource/resource';

const NUMBERS = ['numericDecimal', 'numericDecimalRange', 'numericIntegerRange'];

/** The question above a control. A number that is entered there shows here too, against its normal range. */
@Component({
  selector: 'section-label',
  template: `
    <bdi>
      {{ names.of(section()) }}
      @if (section().mandatory === 'true') {
        &ngsp;<span class="star">*</span>
      }
      @if (unit !== undefined) {
        &ngsp;<bdi>( {{ unit }} )</bdi>
      }
      @if (value !== undefined) {
        @if (isCoded) {
          &ngsp;<bdi>{{ value }}</bdi
          >&ngsp;<range-mark [mark]="mark" />
        } @else {
          &ngsp;<bdi>( {{ value }} )</bdi>
        }
      }
    </bdi>
    @if (range) {
      <small
        >{{ resource.labels.lbl_form_range }} <bdi>({{ range }})</bdi></small
      >
    }
  `,
  styles: `
    :host {
      display: block;
      font-weight: 600;
    }

    small {
      display: block;
      font-weight: 400;
    }
  `,
  imports: [RangeMark],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SectionLabel {
  readonly section = input.required<FormSection>();
  protected readonly names = inject(FieldNames);
  protected readonly resource = inject(Resource);

  protected get isCoded() {
    return this.section().codify === 'Y';
  }

  protected get unit() {
    const { uom } = this.section().domainControls ?? {};
    return this.isCoded && uom?.available ? uom.name || uom.formula || '' : undefined;
  }

  protected get value() {
    const { type, selected } = this.section();
    if (!selected || !this.isNumber) return undefined;
    return type === 'numericDecimal' || type === 'numericDecimalRange' ? getRoundedValue(selected) : selected;
  }

  protected get mark() {
    const mark = showHighLow(this.section());
    return mark === null ? '' : mark;
  }

  protected get range() {
    return normalRange(this.section())?.join(' - ');
  }

  private get isNumber() {
    const { type } = this.section();
    return NUMBERS.includes(type) || (this.isCoded && type === 'numericInteger');
  }
}
