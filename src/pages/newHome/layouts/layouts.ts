import type { Type } from '@angular/core';
import type { HomePage } from '../home-page';
import { NewHome } from '../newHome';

/** By the setting `home_version`; each loads only where it is set. */
const LAYOUTS: Partial<Record<string, () => Promise<Type<HomePage>>>> = {
  1: () => import('./layout1').then((file) => file.Layout1),
  2: () => import('./layout2').then((file) => file.Layout2),
  3: () => import('./layout3').then((file) => file.Layout3),
  4: () => import('./layout4').then((file) => file.Layout4),
  5: () => import('./layout5').then((file) => file.Layout5),
};

export const loadLayout = async (version: string) => LAYOUTS[version]?.() ?? NewHome;
