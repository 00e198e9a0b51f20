import { AppLauncher } from '@capacitor/app-launcher';

/** Hands an address to the phone's app for it. Fails where there is none, which the phone answers like a success. */
export async function openElsewhere(url: string): Promise<void> {
  const { completed } = await AppLauncher.openUrl({ url });
  if (!completed) throw new Error('No app has opened.');
}
