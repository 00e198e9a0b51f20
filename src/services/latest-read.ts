import { inject } from '@angular/core';
import { Errands } from './errands';
import { pause } from './pause';

interface Changes {
  /** How the subjects of those errands begin that change what is read. */
  changedBy: string;
  /** The user edits it on this page: nothing old may show, however long such an errand takes. */
  edited?: true;
}

/** How long anything else waits for such an errand before it shows as it is, in milliseconds. */
const PATIENCE = 3000;

/**
 * What a page reads, perhaps for whoever or whatever is chosen on it. Of several reads only the latest counts, and what
 * an errand has changed meanwhile is read again. Make it in a field of the page if it names such errands.
 */
export class LatestRead<Data, Choice extends unknown[] = []> {
  /** Missing as long as nothing has come. It stays while the same is read again, and when that fails. */
  data?: Data;
  failure?: unknown;
  isReading = false;
  private choice?: Choice;
  private latest?: symbol;
  private isOutdated?: () => boolean;
  private readonly errands?: Errands;

  constructor(
    private readonly load: (...choice: Choice) => Promise<Data>,
    private readonly changes?: Changes,
  ) {
    if (changes) this.errands = inject(Errands);
  }

  async read(...choice: Choice): Promise<void> {
    const read = (this.latest = Symbol());
    const isSame = choice.every((part, index) => part === this.choice?.[index]);
    if (!isSame || this.changes?.edited) this.data = undefined;
    this.choice = choice;
    this.failure = undefined;
    this.isReading = true;
    try {
      await this.changesEnd(this.changes?.edited ? undefined : PATIENCE);
      if (this.latest !== read) return;
      this.isOutdated = this.errands?.watch(this.changes!.changedBy);
      const data = await this.load(...choice);
      if (this.latest !== read) return;
      if (this.isOutdated?.()) return await this.read(...choice);
      this.data = data;
    } catch (failure) {
      if (this.latest !== read) return;
      this.failure = failure;
    }
    this.isReading = false;
    await this.renew();
  }

  /** Reads again if an errand has changed anything since, or is just doing so. */
  async renew(): Promise<void> {
    await this.changesEnd();
    if (!this.isReading && this.isOutdated?.()) await this.read(...this.choice!);
  }

  private async changesEnd(patience?: number) {
    if (!this.errands) return;
    const end = this.errands.ended(this.changes!.changedBy);
    await (patience ? Promise.race([end, pause(patience)]) : end);
  }
}
