import type { Reporter, TestCase, TestResult } from '@playwright/test/reporter';

/** Ends the run with the plain counts. */
export default class ClosingLine implements Reporter {
  private readonly tests = new Set<TestCase>();

  onTestEnd(test: TestCase, { status }: TestResult) {
    if (status !== 'skipped') this.tests.add(test);
  }

  async onExit() {
    const passed = [...this.tests].filter((test) => test.ok()).length;
    console.info(`${passed} passed, ${this.tests.size - passed} failed`);
  }
}
