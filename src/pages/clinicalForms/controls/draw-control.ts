import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  NgZone,
  viewChild,
} from '@angular/core';
import { FailedRead } from '../../../components/failed-read';
import { Drawings } from '../../../services/forms/drawings';
import { StoredFiles } from '../../../services/forms/stored-files';
import { DrawingPad } from './drawing-pad';
import { FieldControl } from './field-control';

/** A place to sign or to sketch something. Each field has its own drawing, which is there again when the field is. */
@Component({
  selector: 'draw-control',
  template: `
    <button class="link" (click)="clear()">{{ resource.labels.btn_form_clear }}</button>
    @if (stored.failureOf(section()); as failure) {
      <failed-read inline [reason]="failure" (again)="stored.resolveFileUrl(section())" />
    }
    <div class="frame">
      @if (arrived; as address) {
        <img [src]="address" alt="" [attr.aria-labelledby]="name()" />
      }
      <canvas role="img" [class.covered]="arrived" [attr.aria-labelledby]="name()" #canvas></canvas>
    </div>
  `,
  styles: `
    :host {
      display: grid;
    }

    .link {
      justify-self: end;
      min-width: 2.75rem;
    }

    .frame {
      overflow: hidden;
      border: 2px dashed var(--line);
      border-radius: 12px;
    }

    canvas,
    img {
      display: block;
      width: 100%;
      height: 200px;
    }

    img {
      object-fit: contain;
    }

    .covered {
      display: none;
    }
  `,
  imports: [FailedRead],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DrawControl extends FieldControl {
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private readonly drawings = inject(Drawings);
  protected readonly stored = inject(StoredFiles);
  private pad?: DrawingPad;

  constructor() {
    super();
    const zone = inject(NgZone);
    const end = inject(DestroyRef);
    // Each point of a line would redraw the page, were it known to the framework.
    afterNextRender(() => zone.runOutsideAngular(() => this.open(zone)));
    end.onDestroy(() => this.pad?.close());
  }

  /** A drawing that only the hospital has: it can be seen, and cleared to make another. */
  protected get arrived(): string | undefined {
    const isSent = this.section().selected && !this.drawings.of(this.section());
    return isSent ? this.stored.of(this.section())[0] : undefined;
  }

  private open(zone: NgZone) {
    const section = this.section();
    this.pad = new DrawingPad(this.canvas().nativeElement, this.drawings.of(section), (drawing) =>
      zone.run(() => this.drawings.keep(section, drawing)),
    );
  }

  protected clear() {
    this.drawings.clear(this.section());
    this.pad?.clear();
  }
}
