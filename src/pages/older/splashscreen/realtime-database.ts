import { Injectable } from '@angular/core';
import { changedValue } from './realtime-value';

/** A database that tells what has changed as soon as it has. */
@Injectable({ providedIn: 'root' })
export class RealtimeDatabase {
  /**
   * Reports the whole value at an address that ends in "/", now and after each change, until the returned function is
   * called. The database takes its token in the address alone.
   */
  listen(address: string, token: string, report: (value: unknown) => void): () => void {
    const stream = new EventSource(`${address}.json?auth=${encodeURIComponent(token)}`);
    let value: unknown;
    const follow = ({ type, data }: MessageEvent<string>) => {
      value = changedValue(value, JSON.parse(data), type === 'patch');
      report(value);
    };
    stream.addEventListener('put', follow);
    stream.addEventListener('patch', follow);
    // A lost connection comes back by itself.
    stream.addEventListener('error', () => {
      if (stream.readyState === EventSource.CLOSED) console.warn('The realtime database lets nobody in.');
    });
    return () => stream.close();
  }
}
