import type { Files } from '../files.ts';
import type { Patient } from '../patients.ts';
import { everyMonth } from '../ten-years.ts';
import { amal } from './amal.ts';
import { Charts, type Chart } from './chart.ts';
import { daniel } from './daniel.ts';
import { ella } from './ella.ts';
import { sami } from './sami.ts';
import type { VisitStory } from './visit-story.ts';
import { writeChart } from './write-chart.ts';

/** Everybody else hasn't been at the hospital yet. */
const stories = { U1: amal, U2: sami, U3: daniel, U5: ella };

export function sampleCharts(patients: Patient[], files: Files, large: boolean) {
  const charts = Object.entries(stories).map(([uhid, story]): [string, Chart] => {
    const patient = patients.find((one) => one.uhid === uhid)!;
    const visits = large ? everyMonth(story, longAgo) : story;
    return [uhid, writeChart(patient, structuredClone(visits), files)];
  });
  return new Charts(charts);
}

const longAgo = (visit: VisitStory, days: number): VisitStory => ({
  ...visit,
  daysAgo: visit.daysAgo + days,
  visit: undefined,
});
