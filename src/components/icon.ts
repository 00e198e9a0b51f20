import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** Line drawings on a field of 24 by 24. */
const DRAWINGS = {
  add: 'M12 5v14M5 12h14',
  alarm:
    'M5 13a7 7 0 1 0 14 0a7 7 0 1 0-14 0M12 9v4l2.500 1.800M3.500 7.500 7 4.500M20.500 7.500 17 4.500M7.200 18.500 5.500 20.500M16.800 18.500l1.700 2',
  alert: 'M12 4 2.8 19.5h18.4zM12 10v4.500M12 17v.1',
  back: 'M14.500 5.500 8 12l6.500 6.500',
  bed: 'M3.500 6v13M3.500 16.500h17V19M20.500 16.500V13a3 3 0 0 0-3-3H10v6.500M5.200 11.500a1.800 1.800 0 1 0 3.600 0a1.800 1.800 0 1 0-3.600 0',
  bell: 'M6 16v-5a6 6 0 0 1 12 0v5l1.500 2h-15zM10 20.500h4',
  calendar:
    'M7 5.500h10a3 3 0 0 1 3 3V17a3 3 0 0 1-3 3H7a3 3 0 0 1-3-3V8.500a3 3 0 0 1 3-3zM4 10.500h16M8.500 3.500v4M15.500 3.500v4',
  camera: 'M4 8.500h3.500L9 6h6l1.500 2.500H20V19H4zM8.700 13.500a3.300 3.300 0 1 0 6.600 0a3.300 3.300 0 1 0-6.600 0',
  card: 'M5 5.500h14a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-9a2 2 0 0 1 2-2zM3 10h18M7 15h3',
  check: 'm5 12.500 4.500 4.500L19 7.500',
  clipboard: 'M8 5.500H5.500v15h13v-15H16M9 3.500h6v4H9zM9 12h6M9 16h4',
  clock: 'M3.500 12a8.500 8.500 0 1 0 17 0a8.500 8.500 0 1 0-17 0M12 7v5l3.500 2',
  close: 'M6 6l12 12M18 6 6 18',
  document: 'M6 3.500h8l4 4v13H6zM14 3.500v4h4M9 12h6M9 16h6',
  down: 'M5.500 9.500 12 16l6.500-6.500',
  edit: 'M4.500 19.500 5.500 15 16 4.500l3.500 3.500L9 18.500z',
  family:
    'M5.800 8.500a2.700 2.700 0 1 0 5.400 0a2.700 2.700 0 1 0-5.400 0M14 9.500a2.200 2.200 0 1 0 4.400 0a2.200 2.200 0 1 0-4.400 0M3.500 19a5 5 0 0 1 10 0M14.500 14.700a4 4 0 0 1 6 4.300',
  flask:
    'M10 3.500v6L4.800 18a1.700 1.700 0 0 0 1.500 2.500h11.400a1.700 1.700 0 0 0 1.500-2.500L14 9.500v-6M8.500 3.500h7M7.500 15h9',
  forward: 'M9.500 5.500 16 12l-6.500 6.500',
  heart:
    'M12 20S4 15 4 9.300A4.200 4.200 0 0 1 12 7.400a4.200 4.200 0 0 1 8 1.900C20 15 12 20 12 20zM8 12h2l1.200-2.400L13 14l1-2h2',
  help: 'M3.500 12a8.500 8.500 0 1 0 17 0a8.500 8.500 0 1 0-17 0M9.500 9.700a2.500 2.500 0 1 1 3.600 2.200c-.8.400-1.100.9-1.100 1.800M12 16.500v.1',
  home: 'M4 11.500 12 4l8 7.500M6 10v10h12V10M10 20v-5.500h4V20',
  hospital: 'M5 20.500V6l7-2.500L19 6v14.500M3.500 20.500h17M12 8v5M9.500 10.500h5M10 20.500V17h4v3.500',
  image: 'M4 5h16v14H4zM4 16l4.500-4.500 4 4 2.500-2.500 5 5M14.500 9a1 1 0 1 0 2 0a1 1 0 1 0-2 0',
  info: 'M3.500 12a8.500 8.500 0 1 0 17 0a8.500 8.500 0 1 0-17 0M12 11v5.500M12 7.700v.1',
  language:
    'M3.500 12a8.500 8.500 0 1 0 17 0a8.500 8.500 0 1 0-17 0M3.800 9.500h16.400M3.800 14.500h16.400M12 3.500c-4.500 4.500-4.500 12.500 0 17M12 3.500c4.500 4.500 4.500 12.500 0 17',
  location:
    'M12 21s-6.500-6-6.500-11a6.500 6.500 0 0 1 13 0c0 5-6.500 11-6.500 11zM9.700 10a2.300 2.300 0 1 0 4.600 0a2.300 2.300 0 1 0-4.600 0',
  mail: 'M4 6h16v12H4zM4.500 7l7.500 6 7.500-6',
  menu: 'M4 7h16M4 12h16M4 17h10',
  message: 'M4 5.500h16v11H11L7 20v-3.500H4zM8 9.500h8M8 12.800h5',
  more: 'M5.500 12h.1M12 12h.1M18.500 12h.1',
  notFound: 'M5 11a6 6 0 1 0 12 0a6 6 0 1 0-12 0M15.500 15.500 20 20M9 9l4 4M13 9l-4 4',
  person: 'M8.400 8a3.600 3.600 0 1 0 7.200 0a3.600 3.600 0 1 0-7.200 0M5 20a7 7 0 0 1 14 0',
  phone:
    'M6.500 4h3L11 8 9 9.500a11 11 0 0 0 5.500 5.500l1.500-2 4 1.500v3a2 2 0 0 1-2.200 2A16.500 16.500 0 0 1 4.500 6.200 2 2 0 0 1 6.500 4z',
  pill: 'M9.800 19.200a3.900 3.900 0 0 1-5.500-5.500l9.400-9.400a3.900 3.900 0 0 1 5.500 5.500zM9 9l6 6',
  refresh: 'M19 12a7 7 0 1 1-2-5M19.500 4v4h-4',
  scan: 'M4 8V4h4M16 4h4v4M20 16v4h-4M8 20H4v-4M12 7v10M8.500 9.500c2-1.200 5-1.200 7 0M8.500 13c2-1.200 5-1.200 7 0',
  search: 'M5 11a6 6 0 1 0 12 0a6 6 0 1 0-12 0M15.500 15.500 20 20',
  settings:
    'M9 12a3 3 0 1 0 6 0a3 3 0 1 0-6 0M12 3.500v3M12 17.500v3M3.500 12h3M17.500 12h3M6 6l2.100 2.100M15.900 15.900 18 18M18 6l-2.100 2.100M8.100 15.900 6 18',
  shield: 'M12 3.500 5 6v6c0 4.300 3 7.300 7 8.500 4-1.200 7-4.200 7-8.500V6zM9 12l2.200 2.200 4-4.200',
  tasks: 'M4 6.500 5.500 8 8 5M4 12.500 5.500 14 8 11M4 18.500 5.500 20 8 17M11.500 7H20M11.500 13H20M11.500 19H17',
  trash: 'M5 7h14M9.500 7V4.500h5V7M7 7l1 13h8l1-13M10.500 10.500v6M13.500 10.500v6',
  unlink: 'M10 8H7.500a4 4 0 0 0 0 8H10M14 8h2.500a4 4 0 0 1 0 8H14M9.500 3.500l1 2.200M14.500 20.500l-1-2.200',
  upload:
    'M7.500 18H7a4 4 0 0 1-.500-8 5.500 5.500 0 0 1 10.700-1A4.500 4.500 0 0 1 17 18h-.500M12 20v-8M9 14.500l3-3 3 3',
  wallet: 'M4 7.500 16 4v3.500M4 7.500h16V19H4zM15.500 13.200h.1',
};

export type IconName = keyof typeof DRAWINGS;

/** A line drawing in the colour of the text around it; one that points along the reading direction turns with it. */
@Component({
  selector: 'app-icon',
  template: '<svg viewBox="0 0 24 24" aria-hidden="true"><path [attr.d]="drawing()" /></svg>',
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      width: 24px;
      height: 24px;
    }

    svg {
      width: 100%;
      height: 100%;
      fill: none;
      stroke: currentColor;
      stroke-width: 1.8;
      stroke-linecap: round;
      stroke-linejoin: round;
    }

    :host-context([dir='rtl']):is([name='back'], [name='forward'], [name='menu']) {
      transform: scaleX(-1);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[attr.name]': 'name()' },
})
export class Icon {
  readonly name = input.required<IconName>();
  protected readonly drawing = computed(() => DRAWINGS[this.name()]);
}
