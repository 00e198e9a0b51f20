import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { FileTransfer } from '@capacitor/file-transfer';
import { expect, test, vi } from 'vitest';
import { SavedFiles } from './saved-files';

vi.mock('@capacitor/file-transfer', () => ({ FileTransfer: { downloadFile: vi.fn() } }));
vi.mock('@capacitor/filesystem', () => ({
  Directory: {},
  Filesystem: { getUri: async ({ path }: { path: string }) => ({ uri: `file:///Documents/${path}` }) },
}));

test('Android keeps a file under a name that it opens, and beside one that was there before the app', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  const files = TestBed.inject(SavedFiles);
  const scan = await files.saveAsItIs('https://example.org/files/scan.jpg?size=2', 'U 1_file');
  expect(scan!.place).toBe('file:///Documents/U_1_file.jpg');

  vi.mocked(FileTransfer.downloadFile).mockRejectedValueOnce({ code: 'OS-PLUG-FLTR-0011' });
  const report = await files.save('https://example.org/report', 'U1_LAB:7/٣');
  expect(report!.place).toMatch(/^file:\/\/\/Documents\/\d+_U1_LAB_7__\.pdf$/);
});
