/** Drawings that stand for what a scanner or a camera has taken. */
const scan = (content: string, background = '#0b0f12') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 600" width="600" height="600"><defs><filter id="b" filterUnits="userSpaceOnUse" width="600" height="600"><feGaussianBlur stdDeviation="6"/></filter></defs><rect width="600" height="600" fill="${background}"/>${content}</svg>`;

const bones = (paths: string, text: string) =>
  scan(
    `<g fill="none" stroke="#8f9aa0" stroke-linecap="round" filter="url(#b)" opacity=".35" stroke-width="120">${paths}</g>` +
      `<g fill="none" stroke="#dfe6e8" stroke-linecap="round" filter="url(#b)" stroke-width="34">${paths}</g>` +
      `<text x="30" y="570" fill="#dfe6e8" font-family="sans-serif" font-size="26">${text}</text>`,
  );

export const scans = {
  shoulder: bones(
    '<path d="M90 190Q260 130 400 180M400 230L440 560M330 250L210 440M380 215a32 32 0 1 0 60 20"/>',
    'R  SHOULDER AP',
  ),
  knee: bones('<path d="M300 40V260M250 275H350M255 330H345M290 345V570M350 350L365 560"/>', 'L  KNEE AP'),
  chest: bones(
    '<path d="M300 60V520M270 150Q120 170 110 300M330 150Q480 170 490 300M270 230Q130 250 120 380M330 230Q470 250 480 380M270 310Q150 330 140 450M330 310Q450 330 460 450"/>',
    'CHEST PA',
  ),
  ultrasound: scan(
    '<path d="M300 60L60 480Q300 600 540 480z" fill="#3c464b"/><g filter="url(#b)"><ellipse cx="320" cy="330" rx="120" ry="70" fill="#0b0f12"/>' +
      '<ellipse cx="290" cy="370" rx="26" ry="16" fill="#e8eef0"/><ellipse cx="350" cy="380" rx="18" ry="12" fill="#e8eef0"/><path d="M270 400L230 520M340 405L335 540" stroke="#0b0f12" stroke-width="34"/></g>',
  ),
  skin: scan(
    '<g filter="url(#b)"><ellipse cx="260" cy="280" rx="130" ry="90" fill="#c86a5a"/><ellipse cx="400" cy="400" rx="70" ry="50" fill="#d07d69"/><ellipse cx="230" cy="270" rx="50" ry="34" fill="#b4503f"/></g>',
    '#e6b991',
  ),
};
