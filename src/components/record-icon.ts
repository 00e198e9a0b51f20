import type { IconName } from './icon';

/** By the type of a hospital's report and by the category of a document. */
const ICONS: Record<string, IconName> = { LBIN: 'flask', LAB: 'flask', RDIN: 'scan', RAD: 'scan', PRE: 'pill' };

/** Tells laboratory, radiology and prescriptions from all other records. */
export const recordIcon = (type: string): IconName => ICONS[type] ?? 'document';
