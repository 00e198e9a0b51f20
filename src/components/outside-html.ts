import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import DOMPurify from 'dompurify';
import { Opener } from '../services/navigation/opener';
import { keepLooseSigns } from './loose-signs';

/** Text with markup that comes from outside: cleaned, and its links open over the app, never in its place. */
@Component({
  selector: 'outside-html',
  template: '<div [innerHTML]="clean()" [attr.tabindex]="isWide() ? 0 : null"></div>',
  host: { '(click)': 'opener.follow($event)' },
  styles: `
    :host {
      display: block;
      /* Nothing reaches over the rest of the page. */
      contain: paint;
    }

    /* Wide tables scroll sideways; a shadow tells that there is more. */
    div {
      --cover: var(--card) 40%, transparent;
      --shadow: rgb(0 0 0 / 20%), transparent;
      overflow-x: auto;
      background:
        linear-gradient(to right, var(--cover)) left / 32px 100% no-repeat local,
        linear-gradient(to left, var(--cover)) right / 32px 100% no-repeat local,
        linear-gradient(to right, var(--shadow)) left / 10px 100% no-repeat,
        linear-gradient(to left, var(--shadow)) right / 10px 100% no-repeat;
      overflow-wrap: break-word;
    }

    /* Its titles keep the sizes that browsers give them. */
    :host ::ng-deep :is(h2, h3) {
      font-size: revert;
    }

    :host ::ng-deep :is(td, th) {
      padding: 4px 8px;
      text-align: start;
      vertical-align: top;
    }

    :host ::ng-deep img:not([usemap]) {
      max-width: 100%;
      height: auto;
    }

    /* The places of its map are measured on its full size. */
    :host ::ng-deep img[usemap] {
      max-width: none;
    }

    :host ::ng-deep :is(ul, ol) {
      margin: 0;
      padding-inline-start: 22px;
    }

    :host ::ng-deep :is(p + *, * + p) {
      margin-top: 8px;
    }

    /* Lines as long as a printer's scroll sideways, longer ones wrap. */
    :host ::ng-deep pre {
      width: max-content;
      max-width: 80ch;
      margin: 0;
      font-size: 0.8125rem;
      white-space: pre-wrap;
    }

    :host ::ng-deep a {
      color: var(--accent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutsideHtml {
  readonly html = input<string | null>();
  private readonly sanitizer = inject(DomSanitizer);
  protected readonly opener = inject(Opener);

  /** The keyboard scrolls it too. */
  protected readonly isWide = computed(() => /<(table|pre)/i.test(String(this.html() ?? '')));
  protected readonly clean = computed(() =>
    this.sanitizer.bypassSecurityTrustHtml(
      DOMPurify.sanitize(keepLooseSigns(String(this.html() ?? '')), {
        FORBID_TAGS: ['form', 'iframe', 'style'],
        // A class of the hospital's own pages may be one of the app's, with other looks.
        FORBID_ATTR: ['target', 'class'],
      }),
    ),
  );
}
