import type { PageEvents, WatchedPage } from './in-app-browser';

/** Everything a payment page needs, but not to put itself in the place of the app. */
const ALLOWED = 'allow-scripts allow-forms allow-same-origin allow-popups allow-modals';

/** A browser's stand-in for the phone's in-app window: a frame over the whole app. */
export async function watchInFrame(address: string, events: PageEvents): Promise<WatchedPage> {
  const dialog = document.createElement('dialog');
  dialog.className = 'page-frame';
  const closeButton = document.createElement('button');
  closeButton.ariaLabel = 'close';
  closeButton.textContent = '✕';
  const frame = document.createElement('iframe');
  frame.setAttribute('sandbox', ALLOWED);
  frame.src = address;
  dialog.append(closeButton, frame);

  frame.addEventListener('load', () => {
    // Pages of other origins keep their document to themselves.
    events.loaded(frame.contentDocument?.URL);
  });
  closeButton.addEventListener('click', () => dialog.close());
  dialog.addEventListener('close', () => {
    dialog.remove();
    events.closed();
  });
  document.body.append(dialog);
  dialog.showModal();

  return {
    run: async (script) => {
      const page = frame.contentDocument;
      if (!page) throw new Error('A page of another origin runs no script of the app');
      const element = page.createElement('script');
      element.textContent = script;
      page.documentElement.append(element);
      element.remove();
    },
    close: async () => dialog.remove(),
  };
}
