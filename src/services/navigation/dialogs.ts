import { inject, Injectable } from '@angular/core';
import type { ActionSheetOptions, AlertOptions } from '@ionic/angular';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { NativeToast } from '../../platform/native-toast';
import { pause } from '../../values/pause';
import { PageStack } from './page-stack';

type Overlay = HTMLIonAlertElement | HTMLIonActionSheetElement | HTMLIonLoadingElement;

/** What shows over the pages: questions, notices, and the cover while something runs. Each goes with its page. */
@Injectable({ providedIn: 'root' })
export class Dialogs {
  private readonly alerts = inject(AlertController);
  private readonly sheets = inject(ActionSheetController);
  private readonly loadings = inject(LoadingController);
  private readonly toasts = inject(NativeToast);
  private readonly stack = inject(PageStack);
  private readonly openQuestions = new Set<string>();

  /** Asks something; answers with the role of the tapped button and what was typed, with neither if the page was left. */
  async ask(options: AlertOptions): Promise<{ role?: string; values?: Record<string, string> }> {
    const answer = await this.once(`${options.header} ${options.message}`, async () =>
      this.show(await this.alerts.create({ backdropDismiss: false, ...options })),
    );
    return { role: answer?.role, values: answer?.data?.values };
  }

  /**
   * Whether the user says yes to a question; whoever leaves the page instead hasn't.
   * @param role "remove" shows that something will be gone.
   */
  async confirm(question: AlertOptions, no: string, yes: string, role: 'yes' | 'remove' = 'yes'): Promise<boolean> {
    const buttons = [
      { text: no, role: 'cancel' },
      { text: yes, role },
    ];
    return (await this.ask({ ...question, buttons })).role === role;
  }

  /** Shows a notice without buttons for a while. */
  async notice(options: AlertOptions, milliseconds: number): Promise<void> {
    const alert = await this.alerts.create({ backdropDismiss: false, ...options });
    await this.present(alert);
    setTimeout(() => alert.dismiss(), milliseconds);
    await alert.onDidDismiss();
  }

  /** Offers a few actions from the foot of the screen. */
  async offer(options: ActionSheetOptions): Promise<void> {
    await this.once(`${options.header}`, async () => this.show(await this.sheets.create(options)));
  }

  /** Shows a short text over the pages, for as long as it takes to read it. */
  toast(message: string) {
    void this.toasts.show(message);
  }

  /** The same where something follows it: so many milliseconds later, or at once when the text has gone. */
  async thank(message: string, milliseconds: number): Promise<void> {
    await Promise.race([this.toasts.show(message), pause(milliseconds)]);
  }

  /** Covers the app while a task runs, and uncovers it before the task's end or failure is handled. */
  async whileLoading<Result>(message: string, task: () => Promise<Result>): Promise<Result> {
    const loading = await this.loadings.create({ message });
    const covered = this.present(loading);
    try {
      return await task();
    } finally {
      await covered;
      await loading.dismiss();
    }
  }

  private async show<Shown extends Overlay>(overlay: Shown) {
    await this.present(overlay);
    return overlay.onDidDismiss();
  }

  private async present(overlay: Overlay) {
    this.toasts.clear();
    const stay = await this.stack.onLeave(() => void overlay.dismiss());
    void overlay.onDidDismiss().then(stay);
    await overlay.present();
  }

  /** Asks nothing that is being asked already, as by a double tap. */
  private async once<Answer>(question: string, ask: () => Promise<Answer>): Promise<Answer | undefined> {
    if (this.openQuestions.has(question)) return undefined;
    this.openQuestions.add(question);
    try {
      return await ask();
    } finally {
      this.openQuestions.delete(question);
    }
  }
}
