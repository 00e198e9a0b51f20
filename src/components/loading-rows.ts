import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Cards without their texts yet, while a list is on its way. */
@Component({
  selector: 'loading-rows',
  template: `
    @for (row of [1, 2, 3]; track row) {
      <div class="card">
        <span class="bone round"></span>
        <div><span class="bone"></span><span class="bone"></span></div>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap);
    }

    .card {
      display: flex;
      gap: 14px;
      align-items: center;
    }

    .card > div {
      flex: 1;
      display: grid;
      gap: 10px;
    }

    .bone {
      height: 0.875rem;
      width: 60%;
    }

    .bone:last-child {
      width: 85%;
    }

    .bone.round {
      width: 3.5rem;
      height: 3.5rem;
      border-radius: 50%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status', 'aria-busy': 'true' },
})
export class LoadingRows {}
