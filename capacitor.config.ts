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
    SplashScreen: { launchAutoHide: false },
    // Dark letters: the app's pages are light, also on a phone in dark mode.
    SystemBars: { style: 'LIGHT' },
  },
};

export default config;
