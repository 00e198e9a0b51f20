import { InjectionToken } from '@angular/core';

/** What is fixed for the app of one hospital group; read from settings.json when the app starts. */
export interface Settings {
  /** Base address of the back end, ending in "/"; may be relative to the app's own place. */
  api_url: string;
  /** By this the back end knows the group's app. Whoever has the app can read it. */
  entity_token: string;
  /** The back end's names for the group and for this kind of app; it looks for updates by them. */
  appId: string;
  appType: string;
  /** Tells the back end which form of the content the app reads. */
  app_version: string;
  /** Grows with each release: by it the back end finds out whether there is a newer one. */
  versionCode: string;
  /** The version that people see. */
  versionNumber: string;
  /** The layout of the home page, "1" to "6". */
  home_version: string;
  /** How long to wait after the gateway's response page has loaded, in milliseconds. */
  payment_timeout: number;
  /** The dialling code with which a mobile number starts until another is chosen, without "+", and its country: "ae". */
  default_isd_code: string;
  default_isd_name: string;
  /** The dialling code of the hospitals' own country, without "+". */
  entity_isd_code: string;
  /** The number of the push project that may send messages to this app; empty: no messages, and no news of updates. */
  push_sender_id: string;
  /** Where links to videos lead. */
  video_domains: string[];
  /** Plays a video: its id follows this address. */
  video_player: string;
  /** Shows a still of a video: its id and "/hqdefault.jpg" follow this address. */
  video_pictures: string;
  /**
   * Draws maps and finds routes, as "https://maps.googleapis.com/" does: "maps/api/staticmap" and
   * "maps/api/directions/json" follow this address, and the key goes with each request. Empty: no maps.
   */
  maps_url: string;
  maps_key: string;
  /** Where the older start page finds the hospital's policies, ending in "/"; empty: at the back end. */
  static_pages_url: string;
  /** Tells the older start page the phone's address on the internet; empty: it doesn't ask. */
  ip_lookup_url: string;
  /** The hospital's lines for questions and for care at home: with "+", as they are dialled from anywhere. */
  queries_phone: string;
  home_care_phone: string;
  /** Stands in where a phone reports no id of its own. */
  fallback_device_id: string;
}

export const SETTINGS = new InjectionToken<Settings>('settings');
