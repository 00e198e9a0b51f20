import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { WaitingFiles } from '../services/forms/waiting-files';
import { Icon } from './icon';

/** A file of a form, by its name if it was chosen on this phone, and otherwise by the text inside. */
@Component({
  selector: 'form-file',
  template: `
    <app-icon name="document" />
    <bdi>
      @if (name !== '') {
        {{ name }}
      } @else {
        <ng-content />
      }
    </bdi>
    <ng-content select="button" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      overflow-wrap: anywhere;
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FormFile implements OnInit {
  /** On this phone or at the hospital. */
  readonly reference = input.required<string>();
  private readonly files = inject(WaitingFiles);
  /** Undefined until it is read. */
  name?: string;

  async ngOnInit() {
    const warn = (error: unknown) => console.warn('A file stays without its name.', error);
    this.name = (await this.files.read(this.reference(), 'name').catch(warn)) ?? '';
  }
}
