import { Capacitor } from '@capacitor/core';

/** Whether this is the app of an iPhone; its browser counts as any other. */
export const onIPhone = Capacitor.getPlatform() === 'ios';
