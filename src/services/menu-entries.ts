import type { MenuEntry } from '../pages/resource/resource';
import type { FeatureFlags } from '../records/content';
import type { Labels } from '../records/labels';

/** The upper entries of the side menu in the language of the texts. */
export function menuEntries(texts: Labels, features: FeatureFlags | undefined, hasHelp: boolean): MenuEntry[] {
  const tasks: MenuEntry = { title: texts.mnu_actions, url: 'tasks', menuId: 'mnu_todo' };
  const help: MenuEntry = { title: texts.mnu_help, url: 'help', menuId: 'mnu_help' };
  return [
    { title: texts.mnu_home, url: 'home', menuId: 'mnu_home' },
    ...(features?.patientsTasks ? [tasks] : []),
    { title: texts.mnu_account, url: 'person', menuId: 'mnu_account' },
    { title: texts.mnu_preferences, url: 'settings', menuId: 'mnu_preferences' },
    ...(hasHelp ? [help] : []),
  ];
}
