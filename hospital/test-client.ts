import type { Hospital } from './server.ts';

/** Calls the hospital as the app does once this person has signed in. */
export function signedIn({ address, settings, state }: Hospital, name: string) {
  const { token, repositoryToken } = state.accounts.find(({ personName }) => personName === name)!;
  const post = async (path: string, body: object, headers: Record<string, string>) => {
    const sent = body instanceof FormData ? body : JSON.stringify(body);
    const reply = await fetch(address + path, { method: 'POST', headers, body: sent });
    return { status: reply.status, body: await reply.json() };
  };
  return {
    ask: (operation: string, body: object) =>
      post(`api/${operation}`, body, { 'diVur-Token': settings.entity_token, Authorization: `Bearer ${token}` }),
    askRepository: (operation: string, body: object) =>
      post(`repo/api/visits/${operation}`, body, { Authorization: `Bearer ${repositoryToken}` }),
  };
}
