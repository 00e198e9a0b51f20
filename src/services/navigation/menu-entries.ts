import type { IconName } from '../../components/icon';
import type { FeatureFlags } from '../../records/content';
import type { Labels } from '../../records/labels';
import type { PageName } from './navigation';
import type { PageCode } from './page-codes';

export interface MenuEntry {
  title: string;
  /** The name of the entry's icon. */
  url: IconName;
  menuId: string;
  page: PageName;
  /** Whoever isn't signed in does so first, and finds the page of this code open after it; with 'home', the home page. */
  signInFor?: PageCode | 'home';
}

/** The upper entries of the side menu in the language of the texts. */
export function menuEntries(texts: Labels, features: FeatureFlags | undefined, hasHelp: boolean): MenuEntry[] {
  const hasTasks = !!features?.patientsTasks;
  const entries: (MenuEntry | false)[] = [
    { menuId: 'mnu_home', title: texts.mnu_home, url: 'home', page: 'NewHome' },
    hasTasks && {
      menuId: 'mnu_todo',
      title: texts.mnu_actions,
      url: 'tasks',
      page: 'Todo',
      signInFor: 'TOD',
    },
    { menuId: 'mnu_account', title: texts.mnu_account, url: 'person', page: 'MyAccount', signInFor: 'home' },
    { menuId: 'mnu_preferences', title: texts.mnu_preferences, url: 'settings', page: 'Preferences' },
    hasHelp && { menuId: 'mnu_help', title: texts.mnu_help, url: 'help', page: 'Help' },
  ];
  // A hospital may not have sent the text of a new one yet.
  return entries.filter((entry): entry is MenuEntry => !!entry && !!entry.title);
}
