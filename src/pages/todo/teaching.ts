import type { TaskDetails } from '../../records/task';
import { readJson } from '../../values/read-json';

/** Pages of those places where a video’s id might stand as well. */
const NO_VIDEOS = ['watch', 'embed', 'shorts', 'live', 'playlist', 'videoseries', 'feed', 'results'];

/** The id of the first video that the text links to, at one of the places where the videos are. */
export function getYoutubeId({ educationalvideo }: TaskDetails, domains: string[]): string | undefined {
  const words = String(educationalvideo ?? '').split(/[.,;!]*(?:[\s<>"'()]|$)/);
  return words.map((word) => videoId(word, domains)).find((id) => id);
}

function videoId(link: string, domains: string[]): string | undefined {
  const parts = /^(?:[^/?#]*:)?(?:\/\/)?([^/?#]+)\/([^?&#]*)[?&]?([^#]*)/.exec(link);
  const [, host = '', path = '', query = ''] = parts ?? [];
  if (!domains.some((domain) => `.${host.toLowerCase()}`.endsWith(`.${domain}`))) return undefined;
  const inPath = /^(?:(?:embed|shorts|live|v)\/)?([^/]+)\/?$/.exec(path)?.[1];
  const id = new URLSearchParams(query).get('v') ?? inPath ?? '';
  return /^[\w-]+$/.test(id) && !NO_VIDEOS.includes(id) ? id : undefined;
}

/** The addresses of the pictures; the list may come as a text. */
export function picturesOf({ educationalimage }: TaskDetails): string[] {
  const list: unknown = typeof educationalimage === 'string' ? readJson(educationalimage) : educationalimage;
  return Array.isArray(list) ? list.map((entry: { image?: string } | null) => entry?.image ?? '').filter(Boolean) : [];
}
