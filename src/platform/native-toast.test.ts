import { TestBed } from '@angular/core/testing';
import { ToastController } from '@ionic/angular/toast-controller';
import { expect, test } from 'vitest';
import { NativeToast } from './native-toast';

test('a text that is still being drawn is known, so that nothing takes its place', () => {
  TestBed.configureTestingModule({
    providers: [{ provide: ToastController, useValue: { create: () => new Promise(() => undefined) } }],
  });
  const toasts = TestBed.inject(NativeToast);
  void toasts.show('This account is locked.');
  // As where a page opens at the same time.
  toasts.clear();
  expect(toasts.text).toBe('This account is locked.');
});
