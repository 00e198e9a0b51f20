import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { FileTransfer } from '@capacitor/file-transfer';
import { beforeEach, expect, test, vi } from 'vitest';
import { SavedFiles } from './saved-files';

vi.mock('@capacitor/file-transfer', () => ({ FileTransfer: { downloadFile: vi.fn() } }));
vi.mock('@capacitor/filesystem', () => ({
  Directory: {},
  Filesystem: { getUri: async ({ path }: { path: string }) => ({ uri: `file:///Documents/${path}` }) },
}));

beforeEach(() => vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true));

test('Android keeps a file under a name that it opens, and beside one that was there before the app', async () => {
  const files = TestBed.inject(SavedFiles);
  const scan = await files.saveAsItIs('https://example.org/files/scan.jpg?size=2', 'U 1_file');
  expect(scan!.place).toBe('file:///Documents/U_1_file.jpg');

  vi.mocked(FileTransfer.downloadFile).mockRejectedValueOnce({ code: 'OS-PLUG-FLTR-0011' });
  const report = await files.save('https://example.org/report', 'U1_LAB:7/٣');
  expect(report!.place).toMatch(/^file:\/\/\/Documents\/\d+_U1_LAB_7__\.pdf$/);
});

test('whoever doesn’t let the app save a file isn’t asked once more', async () => {
  const refusal = { code: 'OS-PLUG-FLTR-0006' };
  const download = vi.mocked(FileTransfer.downloadFile).mockReset().mockRejectedValue(refusal);

  await expect(TestBed.inject(SavedFiles).save('https://example.org/report', 'U1_7')).rejects.toBe(refusal);
  expect(download).toHaveBeenCalledOnce();
});
