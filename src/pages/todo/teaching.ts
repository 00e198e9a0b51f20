import type { TaskDetails } from '../../records/task';

/** The id of the video that a link leads to, if it leads to one of the places where the videos are. */
export function getYoutubeId({ educationalvideo }: TaskDetails, domains: string[]): string | undefined {
  const places = domains.map((domain) => domain.replaceAll('.', '\\.')).join('|');
  return new RegExp(`(?:${places})/(?:watch\\?v=)?([\\w-]+)`).exec(String(educationalvideo ?? ''))?.[1];
}

/** The addresses of the pictures; the list may come as a text. */
export function picturesOf({ educationalimage }: TaskDetails): string[] {
  const list: unknown = typeof educationalimage === 'string' ? readJson(educationalimage) : educationalimage;
  return Array.isArray(list) ? list.map((entry: { image?: string } | null) => entry?.image ?? '').filter(Boolean) : [];
}

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
