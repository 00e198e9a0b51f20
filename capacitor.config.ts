import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.meridane.patient',
  appName: 'Meridane',
  webDir: 'dist/browser',
  // The bridge's log repeats every call with all that it carries, PINs too.
  loggingBehavior: 'none',
  plugins: {
    CapacitorHttp: { enabled: true },
    PushNotifications: { presentationOptions: ['badge', 'sound', 'alert', 'banner', 'list'] },
    // The app hides it as soon as it has something to show; now and then Android misses that.
    SplashScreen: { launchShowDuration: 10_000 },
    // Dark letters: the app's pages are light, also on a phone in dark mode.
    SystemBars: { style: 'LIGHT' },
  },
};

export default config;
