/** What a page reads for whoever or whatever is chosen on it. Of several reads only the latest counts. */
export class LatestRead<Data> {
  /** Missing as long as nothing has come. */
  data?: Data;
  failure?: unknown;
  private latest?: Promise<Data>;

  async start(read: Promise<Data>): Promise<void> {
    this.latest = read;
    this.data = undefined;
    this.failure = undefined;
    try {
      const data = await read;
      if (this.latest === read) this.data = data;
    } catch (failure) {
      if (this.latest === read) this.failure = failure;
    }
  }
}
