import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { WaitingFiles } from '../services/forms/waiting-files';
import { Icon } from './icon';

/** The name of a file that goes with a form when it is sent. */
@Component({
  selector: 'waiting-file',
  template: `<app-icon name="document" /><bdi>{{ name }}</bdi>`,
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
export class WaitingFile implements OnInit {
  readonly reference = input.required<string>();
  private readonly files = inject(WaitingFiles);
  protected name?: string;

  async ngOnInit() {
    const warn = (error: unknown) => console.warn('A file stays without its name.', error);
    this.name = (await this.files.read(this.reference(), 'name').catch(warn)) ?? undefined;
  }
}
