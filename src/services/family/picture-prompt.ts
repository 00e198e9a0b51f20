import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { Camera, type PictureFormat, type Subject } from '../../platform/camera';
import { Dialogs } from '../navigation/dialogs';

/** Lets the user take a photo or choose a picture, and tells when the phone refuses that. */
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
    if (role === 'camera') return this.from(() => this.camera.takePicture(format, of));
    if (role === 'gallery') return this.from(() => this.camera.choosePicture(format));
    return undefined;
  }

  /** Takes one without asking: what lies before the phone. */
  photograph(format: PictureFormat): Promise<Blob | undefined> {
    return this.from(() => this.camera.photograph(format));
  }

  private async from(camera: () => Promise<Blob | undefined>): Promise<Blob | undefined> {
    try {
      return await camera();
    } catch (error) {
      console.warn('The phone gave no picture.', error);
      this.resource.showError(this.resource.labels.err_no_picture);
      return undefined;
    }
  }
}
