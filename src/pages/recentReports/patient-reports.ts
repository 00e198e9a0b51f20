import type { MedicalReport } from '../../records/report';
import { localDate } from '../../values/dates';
import { groupBy } from '../../values/group-by';
import { timeAgo } from '../../values/time-ago';

/** The hospital's reports of one patient, as far as they have been read: page by page, the newest first. */
export class PatientReports {
  reports: MedicalReport[] = [];
  /** The same by their age in words, as of the latest page. */
  groups: { age: string; reports: MedicalReport[] }[] = [];
  hasMore = false;
  /** The page that is being read, from 0. */
  reading?: number;
  /** The page that couldn't be read, and why. */
  failed?: { page: number; reason: unknown };
  private pages = 0;
  private latest = 0;

  constructor(private readonly readPage: (page: number) => Promise<MedicalReport[]>) {}

  /**
   * Reads one more page, or begins again with the first: what is there stays until that one has come.
   * Answers whether there was nothing left to read.
   */
  async read(page = this.pages): Promise<boolean> {
    const read = ++this.latest;
    this.reading = page;
    this.failed = undefined;
    try {
      const reports = await this.readPage(page);
      return read === this.latest && this.add(page, reports);
    } catch (reason) {
      if (read === this.latest) this.failed = { page, reason };
      return false;
    } finally {
      if (read === this.latest) this.reading = undefined;
    }
  }

  private add(page: number, reports: MedicalReport[]): boolean {
    this.reports = page ? [...this.reports, ...reports] : reports;
    this.hasMore = reports.length > 0;
    this.pages = page + 1;
    this.groups = groupBy(this.reports, ageOf).map((reports) => ({ age: ageOf(reports[0]), reports }));
    return !this.hasMore;
  }
}

/** Nothing without a readable date: what stands there shows in the report's row. */
const ageOf = ({ reportDateTime }: MedicalReport) => timeAgo(localDate(reportDateTime));
