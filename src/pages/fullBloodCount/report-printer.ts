import { inject, Injectable } from '@angular/core';
import { reportTitle } from '../../components/report-rows';
import { type SavedFile, SavedFiles } from '../../platform/saved-files';
import { ShareSheet } from '../../platform/share-sheet';
import type { MedicalReport } from '../../records/report';
import { ServiceFailure, Unanswered } from '../../records/service';
import { BackEnd } from '../../services/calls/back-end';
import { Errands } from '../../services/errands/errands';
import { Dialogs } from '../../services/navigation/dialogs';
import { isWebAddress } from '../../services/navigation/opener';
import { PageStack } from '../../services/navigation/page-stack';
import { Resource } from '../resource/resource';
import { fillIn, pdfRequest, type Printout } from './printout';

type Purpose = 'share' | 'download';

/** Has the back end turn a report into a PDF, whose link is shared or which is kept. */
@Injectable({ providedIn: 'root' })
export class ReportPrinter {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly errands = inject(Errands);
  private readonly dialogs = inject(Dialogs);
  private readonly stack = inject(PageStack);
  private readonly shareSheet = inject(ShareSheet);
  private readonly files = inject(SavedFiles);

  isRunning(purpose: Purpose, report: MedicalReport): boolean {
    return this.errands.isRunning(subjectOf(purpose, report));
  }

  /** The sheet opens only if the page still shows. */
  async share(printout: Printout, page: object): Promise<void> {
    const { msg_tst_shr, msg_share_subject, msg_share_text } = this.resource.labels;
    await this.run('share', printout, msg_tst_shr, async () => {
      const link = await this.convert<string>(printout, true);
      if (!(await this.stack.isShown(page))) return;
      const [subject, text] = [msg_share_subject, msg_share_text].map((label) =>
        fillIn(label, printout, this.resource),
      );
      const message = text.replace('%rptlink%', () => link);
      void this.shareSheet.open(subject, message);
    });
  }

  async download(printout: Printout, page: object): Promise<void> {
    const { msg_tst_dwn, msg_downloading } = this.resource.labels;
    await this.run('download', printout, msg_tst_dwn, async () => {
      const { downloadLink } = await this.convert<{ downloadLink: string }>(printout, false);
      if (!isWebAddress(downloadLink)) throw new ServiceFailure();
      this.dialogs.toast(msg_downloading);
      const file = await this.files.save(downloadLink, `${printout.person.uhid}_${printout.report.reportId}`);
      if (file) void this.announce(file, page);
    });
  }

  private async run(purpose: Purpose, { report, person }: Printout, start: string, send: () => Promise<void>) {
    const subject = subjectOf(purpose, report);
    if (this.errands.isRunning(subject)) return;
    this.dialogs.toast(start);
    const about = [reportTitle(report), person.personname];
    await this.errands.runAside({ subject, about, send });
  }

  private async convert<Result>(printout: Printout, isShare: boolean): Promise<Result> {
    const request = pdfRequest(printout, isShare, this.resource);
    const path = `${this.resource.method_persons}/convertToPDF`;
    const result = await this.backEnd.perform<Result>('user', path, request).catch((failure) => {
      // Nothing is left in doubt: without an answer there is no PDF.
      throw failure instanceof Unanswered ? new ServiceFailure() : failure;
    });
    if (!result) throw new ServiceFailure();
    return result;
  }

  private async announce({ place, open }: SavedFile, page: object) {
    const { msg_alert_down_success: header, msg_dowloaded, btn_file_close, btn_file_open } = this.resource.labels;
    const message = msg_dowloaded + place;
    if (!(await this.stack.isShown(page))) return this.dialogs.toast(message);
    if (await this.dialogs.confirm({ header, message }, btn_file_close, btn_file_open))
      await open().catch((error) => this.resource.showError(error));
  }
}

const subjectOf = (purpose: Purpose, { reportId }: MedicalReport) => `report/${reportId}/${purpose}`;
