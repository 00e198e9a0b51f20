import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A picture to tap. What stands inside shows over its foot: a name in `<b>`, perhaps more below it. */
@Component({
  selector: 'button[picture-card]',
  template: `
    <img [src]="picture()" alt="" (error)="img.hidden = true" #img />
    <div><ng-content /></div>
  `,
  styles: `
    :host {
      position: relative;
      flex: none;
      display: flex;
      align-items: end;
      min-height: 11.25rem;
      border-radius: var(--radius);
      overflow: hidden;
      background: var(--accent);
      color: #fff;
      text-align: center;
      text-shadow: 0 1px 4px rgb(0 0 0 / 50%);
    }

    img {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }

    div {
      position: relative;
      display: flex;
      flex-direction: column;
      gap: 4px;
      width: 100%;
      padding: 44px 12px 18px;
      /* Dark enough for white letters on any picture, which stays as it is above them */
      background: linear-gradient(transparent, rgb(6 36 41 / 68%) 44px);
      font-size: 1.4375rem;
      line-height: 1.2;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PictureCard {
  readonly picture = input.required<string>();
}
