import { ChangeDetectionStrategy, Component, inject, input, output, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonMenu } from '@ionic/angular/ion-menu';
import { Resource } from '../../pages/resource/resource';
import type { LabelKey } from '../../records/labels';
import { ContentSync } from '../../services/content/content-sync';
import type { MenuEntry } from '../../services/navigation/menu-entries';
import type { Policy } from '../../services/navigation/opener';
import { Icon } from '../icon';

/** Slides in from the side with ways to pages, the languages and the hospital's terms. */
@Component({
  selector: 'app-menu',
  templateUrl: 'menu.html',
  styleUrl: 'menu.css',
  imports: [IonContent, IonMenu, Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Menu {
  /** The id of the element beside which it waits. */
  readonly contentId = input.required<string>();
  readonly entries = input.required<MenuEntry[]>();
  readonly policies = input.required<Policy[]>();
  readonly chosen = output<MenuEntry>();
  readonly opened = output<Policy>();
  /** Everything shows in another language. */
  readonly switched = output();
  protected readonly resource = inject(Resource);
  private readonly content = inject(ContentSync);
  private readonly menu = viewChild.required(IonMenu);

  /** Something has been chosen since it began to open. */
  protected isDone = false;

  protected readonly POLICIES: Record<Policy, LabelKey> = {
    tos: 'msg_terms_conditions',
    pp: 'msg_priv_policy',
    rc: 'msg_ref_policy',
  };

  protected async switchLocale(locale: string) {
    const stored = this.content.switchLanguage(locale);
    this.switched.emit();
    await this.close();
    await stored;
  }

  /** A menu that is still opening can't be closed yet. */
  protected close() {
    this.isDone = true;
    return this.menu().close();
  }
}
