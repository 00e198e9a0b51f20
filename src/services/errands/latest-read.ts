import { DestroyRef, inject } from '@angular/core';
import { pause } from '../../values/pause';
import { Errands } from './errands';

interface Changes {
  /** How the subjects of those errands begin that change what is read. */
  changedBy: string;
  /** The user edits it on this page: it comes once no such errand is under way any more, and then stays as it is. */
  edited?: true;
}

/** How long anything else waits for such an errand before it shows as it is, in milliseconds. */
const PATIENCE = 3000;

/**
 * What a page reads, perhaps for whoever or whatever is chosen on it. Of several reads only the latest counts. It reads
 * again by itself whenever an errand has changed it; make it in a field of the page then.
 */
export class LatestRead<Data, Choice extends unknown[] = []> {
  /** Missing as long as nothing has come. It stays while the same is read again, and when that fails. */
  data?: Data;
  failure?: unknown;
  isReading = false;
  private choice?: Choice;
  private latest?: symbol;
  private isOutdated = false;
  private readonly errands?: Errands;

  constructor(
    private readonly load: (...choice: Choice) => Promise<Data>,
    private readonly changes?: Changes,
  ) {
    if (!changes) return;
    this.errands = inject(Errands);
    inject(DestroyRef).onDestroy(this.errands.onEnd(changes.changedBy, () => this.renew()));
  }

  async read(...choice: Choice): Promise<void> {
    const read = (this.latest = Symbol());
    const isSame = choice.every((part, index) => part === this.choice?.[index]);
    // Nobody shall read “none” while that is asked again.
    const isNone = Array.isArray(this.data) && !this.data.length;
    if (!isSame || isNone || this.changes?.edited) this.data = undefined;
    this.choice = choice;
    this.failure = undefined;
    this.isReading = true;
    try {
      let data: Data;
      do {
        await this.changesEnd();
        if (this.latest !== read) return;
        this.isOutdated = false;
        data = await this.load(...choice);
        if (this.latest !== read) return;
      } while (this.isOutdated);
      this.data = data;
    } catch (failure) {
      if (this.latest !== read) return;
      this.failure = failure;
    }
    this.isReading = false;
  }

  /** Reads the same once more. */
  async again(): Promise<void> {
    if (this.choice) await this.read(...this.choice);
  }

  private renew() {
    this.isOutdated = true;
    if (!this.isReading && !this.changes?.edited) void this.again();
  }

  private async changesEnd() {
    if (!this.changes) return;
    const end = this.errands?.ended(this.changes.changedBy);
    await (this.changes.edited ? end : Promise.race([end, pause(PATIENCE)]));
  }
}
