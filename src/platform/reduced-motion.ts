/** Whether the user has asked the phone to remove animations. */
export const wantsNoMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches;
