import type { Settings } from '../src/platform/settings.ts';

/** The sample hospital's own: nothing here follows what a group writes into src/settings.json. */
export const sampleSettings: Settings = {
  api_url: './',
  entity_token: 'sample-hospital',
  appId: 'MERIDANE',
  app_version: '1',
  versionCode: '100017',
  versionNumber: '1.0.16',
  appType: 'H',
  home_version: '6',
  payment_timeout: 5000,
  default_isd_code: '971',
  default_isd_name: 'ae',
  entity_isd_code: '971',
  push_sender_id: '',
  video_domains: ['youtube.com', 'youtu.be'],
  video_player: './static/video.html?v=',
  video_pictures: './vi/',
  maps_url: './',
  maps_key: 'sample-maps-key',
  static_pages_url: '',
  ip_lookup_url: '',
  queries_phone: '+97140000012',
  home_care_phone: '+97140000032',
  fallback_device_id: '0123456789abcdef',
};
