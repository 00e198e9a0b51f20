import { DestroyRef, Directive, ElementRef, inject, input, type OnInit } from '@angular/core';
import { LocalFiles } from '../platform/local-files';

/** Shows a picture that waits on this phone. The reference stays the same for as long as the element lives. */
@Directive({ selector: 'img[localPicture]' })
export class LocalPicture implements OnInit {
  readonly localPicture = input.required<string>();
  private readonly files = inject(LocalFiles);
  private readonly image = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
  private readonly end = inject(DestroyRef);

  async ngOnInit() {
    const warn = (error: unknown) => console.warn('A picture can’t be shown.', error);
    const picture = await this.files.read(this.localPicture()).catch(warn);
    if (!picture || this.end.destroyed) return;
    this.image.src = URL.createObjectURL(picture);
    this.end.onDestroy(() => URL.revokeObjectURL(this.image.src));
  }
}
