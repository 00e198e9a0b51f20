import { inject, Injectable } from '@angular/core';
import { Geolocation, type Position } from '../../platform/geolocation';
import { Wifi } from '../../platform/wifi';
import type { Place } from '../../services/appointments/check-in-rules';

/** Where the phone is. The answers are kept, so that drawing a page only has to look at them. */
@Injectable()
export class Whereabouts implements Place {
  private readonly wifi = inject(Wifi);
  private readonly geolocation = inject(Geolocation);
  networkName?: string;
  position?: Position;
  private reading?: Promise<void>;
  private isLocating = false;
  /** Whoever doesn't let the app know where they are isn't asked over and over. */
  private isRefused = false;

  constructor() {
    this.hopeAgain();
  }

  /** Without them nobody can check in who is there already. */
  get areSecret() {
    return this.isRefused || this.wifi.isRefused;
  }

  /** The user may have changed the phone's settings. */
  hopeAgain() {
    this.isRefused = false;
    // After a refusal this only looks whether it is allowed by now.
    if (this.wifi.isRefused) this.readNetworkName();
  }

  /** Does nothing while an earlier read is under way. When one fails, the last name holds. */
  readNetworkName() {
    this.reading ??= this.wifi
      .networkName()
      .then(
        (name) => void (this.networkName = name),
        () => undefined,
      )
      .finally(() => (this.reading = undefined));
  }

  /** Does nothing while an earlier read is under way. When one finds nothing, the last position holds. */
  async readPosition() {
    if (this.isLocating || this.isRefused) return;
    this.isLocating = true;
    // Phones refuse a second question for leave while the user is thinking about the first, and a second no is for good.
    await this.reading;
    try {
      if (!this.wifi.isRefused) this.position = (await this.geolocation.position()) ?? this.position;
    } catch (refusal) {
      this.isRefused = true;
      console.warn('The phone doesn’t tell where it is.', refusal);
    } finally {
      this.isLocating = false;
    }
  }
}
