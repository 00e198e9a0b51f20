import { inject, Injectable } from '@angular/core';
import { FileOpener } from '@capacitor-community/file-opener';
import { Capacitor } from '@capacitor/core';
import { FileTransfer } from '@capacitor/file-transfer';
import { Directory, Filesystem } from '@capacitor/filesystem';
import { onIPhone } from './on-iphone';
import { SystemBrowser } from './system-browser';

const PDF = 'application/pdf';

/** The user doesn't let the app save files (older phones ask), or the hospital refuses this one: another name won't help. */
const REFUSED = ['OS-PLUG-FLTR-0006', 'OS-PLUG-FLTR-0010'];

export interface SavedFile {
  /** Where it is, as the user's device calls the place. */
  place: string;
  open(): Promise<void>;
}

/** Files that the user wants to keep. */
@Injectable({ providedIn: 'root' })
export class SavedFiles {
  private readonly systemBrowser = inject(SystemBrowser);

  /**
   * Keeps a PDF in the place of an earlier one with this title. Answers with nothing on iOS, where the system's browser
   * shows the file and keeps it.
   */
  save(address: string, title: string): Promise<SavedFile | undefined> {
    return this.keep(address, `${title}.pdf`, PDF);
  }

  /** Keeps a file of whatever kind; by the ending of its address the phone knows what opens it. */
  saveAsItIs(address: string, title: string): Promise<SavedFile | undefined> {
    const [ending = ''] = /\.\w+$/.exec(new URL(address, document.baseURI).pathname) ?? [];
    return this.keep(address, title + ending, 'application/octet-stream');
  }

  private async keep(address: string, title: string, type: string): Promise<SavedFile | undefined> {
    // Android opens no file with blanks, colons or Arabic letters in its name.
    const name = title.replace(/[^\w.-]/g, '_');
    if (!Capacitor.isNativePlatform()) return download(address, name, type);
    if (onIPhone) {
      await this.systemBrowser.open(address);
      return undefined;
    }
    return saveAmongDocuments(address, name).catch((failure) => {
      if (REFUSED.includes(failure.code)) throw failure;
      // Nobody may write over a file that the app saved before it was installed anew.
      return saveAmongDocuments(address, `${Date.now()}_${name}`);
    });
  }
}

async function saveAmongDocuments(address: string, name: string): Promise<SavedFile> {
  const { uri } = await Filesystem.getUri({ directory: Directory.Documents, path: name });
  await FileTransfer.downloadFile({ url: address, path: uri });
  return { place: uri, open: () => FileOpener.open({ filePath: uri, contentType: PDF }) };
}

async function download(address: string, name: string, type: string): Promise<SavedFile> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The file can't be fetched: ${answer.status}`);
  // Never as what it says it is: a web page would open as one of the app's own.
  const file = URL.createObjectURL(new Blob([await answer.arrayBuffer()], { type }));
  const link = document.createElement('a');
  link.href = file;
  link.download = name;
  link.click();
  return { place: name, open: async () => void window.open(file, '_blank', 'noopener') };
}
