import { inject, Injectable } from '@angular/core';
import { FileOpener } from '@capacitor-community/file-opener';
import { Capacitor } from '@capacitor/core';
import { FileTransfer } from '@capacitor/file-transfer';
import { Directory, Filesystem } from '@capacitor/filesystem';
import { SystemBrowser } from './system-browser';

const PDF = 'application/pdf';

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
   * Keeps a PDF. Replaces a file of that name, in which signs that mean something in a path don't count. Answers with
   * nothing on iOS, where the system's browser shows the file and keeps it.
   */
  async save(address: string, title: string): Promise<SavedFile | undefined> {
    return this.keep(address, `${title.replace(/[%$/\\]/g, '_')}.pdf`, PDF);
  }

  /** Keeps a file of whatever kind, under this very name. */
  async saveAsItIs(address: string, name: string): Promise<void> {
    await this.keep(address, name, 'application/octet-stream');
  }

  private async keep(address: string, name: string, type: string): Promise<SavedFile | undefined> {
    if (!Capacitor.isNativePlatform()) return download(address, name, type);
    if (Capacitor.getPlatform() !== 'ios') return saveAmongDocuments(address, name);
    await this.systemBrowser.open(address);
    return undefined;
  }
}

async function saveAmongDocuments(address: string, name: string): Promise<SavedFile> {
  await Filesystem.requestPermissions();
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
