import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { Camera, type PictureFormat, type Subject } from '../../platform/camera';
import { Dialogs } from '../navigation/dialogs';

/** Lets the user take a photo or choose a picture. */
@Injectable({ providedIn: 'root' })
export class PicturePrompt {
  private readonly resource = inject(Resource);
  private readonly dialogs = inject(Dialogs);
  private readonly camera = inject(Camera);

  /** Upright and in the format; undefined when the user doesn't want to, or the phone doesn't. */
  async ask(format: PictureFormat, of: Subject): Promise<Blob | undefined> {
    const { btn_change_picture, btn_camera, btn_gallery } = this.resource.labels;
    const { role } = await this.dialogs.ask({
      header: btn_change_picture,
      buttons: [
        { text: btn_camera, role: 'camera' },
        { text: btn_gallery, role: 'gallery' },
      ],
      backdropDismiss: true,
    });
    try {
      if (role === 'camera') return await this.camera.takePicture(format, of);
      if (role === 'gallery') return await this.camera.choosePicture(format);
    } catch (error) {
      console.warn('The phone gave no picture.', error);
      this.resource.showError(this.resource.labels.err_no_picture);
    }
    return undefined;
  }
}
