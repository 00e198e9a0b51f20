import { inject, Injectable } from '@angular/core';
import type { ActionSheetOptions, AlertOptions } from '@ionic/angular';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { NativeToast } from '../platform/native-toast';

/** What shows over the pages: questions, notices, and the cover while something runs. */
@Injectable({ providedIn: 'root' })
export class Dialogs {
  private readonly alerts = inject(AlertController);
  private readonly sheets = inject(ActionSheetController);
  private readonly loadings = inject(LoadingController);
  private readonly toasts = inject(NativeToast);
  private readonly openQuestions = new Set<string>();

  /** Asks something; answers with the role of the tapped button and what was typed. */
  async ask(options: AlertOptions): Promise<{ role?: string; values?: Record<string, string> }> {
    const answer = await this.once(`${options.header} ${options.message}`, async () => {
      const alert = await this.alerts.create({ backdropDismiss: false, ...options });
      await alert.present();
      return alert.onDidDismiss();
    });
    return { role: answer?.role, values: answer?.data?.values };
  }

  /** Shows a notice without buttons for a while. */
  async notice(options: AlertOptions, milliseconds: number): Promise<void> {
    const alert = await this.alerts.create({ backdropDismiss: false, ...options });
    await alert.present();
    setTimeout(() => alert.dismiss(), milliseconds);
    await alert.onDidDismiss();
  }

  /** Offers a few actions from the foot of the screen. */
  async offer(options: ActionSheetOptions): Promise<void> {
    await this.once(`${options.header}`, async () => {
      const sheet = await this.sheets.create(options);
      await sheet.present();
      await sheet.onDidDismiss();
    });
  }

  /** Shows a short text over the page; ends when it has gone. */
  toast(message: string, milliseconds?: number): Promise<void> {
    return this.toasts.show(message, milliseconds);
  }

  /** Covers the app while a task runs, and uncovers it before the task's end or failure is handled. */
  async whileLoading<Result>(message: string, task: () => Promise<Result>): Promise<Result> {
    const loading = await this.loadings.create({ message });
    const covered = loading.present();
    try {
      return await task();
    } finally {
      await covered;
      await loading.dismiss();
    }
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
