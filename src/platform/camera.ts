import { Injectable } from '@angular/core';
import {
  Camera as PhoneCamera,
  CameraDirection,
  CameraErrorCode,
  EncodingType,
  type MediaResult,
  type TakePhotoOptions,
} from '@capacitor/camera';
import { Filesystem } from '@capacitor/filesystem';

/** The picture is made to fit into this size and keeps its proportions. */
export interface PictureFormat {
  width: number;
  height: number;
  type: 'image/png' | 'image/jpeg';
}

/** What the user points the phone at: iPhones begin with the camera on that side. */
export type Subject = 'face' | 'paper';

const QUALITY = 75;
const CANCELLED: unknown[] = [
  CameraErrorCode.TakePhotoCancelled,
  CameraErrorCode.ChooseMediaCancelled,
  CameraErrorCode.EditPhotoCancelled,
];

/** The phone would forget one of two calls, as a finger that trembles makes them, and never answer it. */
let isOpen = false;

/** One picture from the user, or undefined when they cancel. Rejects when the camera or the pictures are refused. */
@Injectable({ providedIn: 'root' })
export class Camera {
  takePicture(format: PictureFormat, of: Subject): Promise<Blob | undefined> {
    const cameraDirection = of === 'face' ? CameraDirection.Front : CameraDirection.Rear;
    return photo(format, { cameraDirection });
  }

  /** What lies before the phone, and all of it: nobody is asked to cut the picture to size. */
  photograph(format: PictureFormat): Promise<Blob | undefined> {
    return photo(format, { editable: 'no' });
  }

  choosePicture(format: PictureFormat): Promise<Blob | undefined> {
    return picture(format, async () => {
      const { results } = await PhoneCamera.chooseFromGallery(options(format));
      return results[0];
    });
  }
}

function options({ width, height, type }: PictureFormat) {
  return {
    quality: QUALITY,
    targetWidth: width,
    targetHeight: height,
    encodingType: type === 'image/png' ? EncodingType.PNG : EncodingType.JPEG,
    editable: 'in-app' as const,
  };
}

function photo(format: PictureFormat, wishes: TakePhotoOptions): Promise<Blob | undefined> {
  return picture(format, () => PhoneCamera.takePhoto({ ...options(format), ...wishes, webUseInput: true }), forget);
}

/** The phone would keep its own copy of a photo, also when the user signs out. */
function forget({ uri }: MediaResult) {
  // Android gives a bare path. Outside "/data", the app's own room, it would ask for leave to delete anything.
  const path = uri?.replace(/^\/data\//, 'file:///data/');
  if (path?.startsWith('file:'))
    Filesystem.deleteFile({ path }).catch((error) => console.warn('A photo stays on the phone.', error));
}

async function picture(
  format: PictureFormat,
  ask: () => Promise<MediaResult>,
  clearUp?: (result: MediaResult) => void,
): Promise<Blob | undefined> {
  if (isOpen) return undefined;
  isOpen = true;
  let result: MediaResult;
  try {
    result = await ask();
  } catch (error) {
    if (isCancel(error)) return undefined;
    throw error;
  } finally {
    isOpen = false;
  }
  const file = await fetch(result.webPath!).then((reply) => reply.blob());
  clearUp?.(result);
  return fitInto(format, file);
}

function isCancel(error: unknown): boolean {
  const { code, message } = error as { code?: string; message?: string };
  return CANCELLED.includes(code) || message === 'User cancelled photos app';
}

/**
 * The picture in this format: phones keep to the size but not always to the type, browsers to neither. Rejects if the
 * file is no picture.
 */
export async function fitInto({ width, height, type }: PictureFormat, file: Blob): Promise<Blob> {
  const bitmap = await createImageBitmap(file);
  const scale = Math.min(1, width / bitmap.width, height / bitmap.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(bitmap.width * scale);
  canvas.height = Math.round(bitmap.height * scale);
  const context = canvas.getContext('2d')!;
  // A JPEG is black where a picture lets the ground through, and so are most letters.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(bitmap, 0, 0, canvas.width, canvas.height);
  return new Promise((resolve, reject) => {
    const finish = (picture: Blob | null) => (picture ? resolve(picture) : reject(new Error('Nothing was drawn.')));
    canvas.toBlob(finish, type, QUALITY / 100);
  });
}
