import { findProgram, install } from './programs.ts';

/** Installs the engine of iPhones and a screen for it, where they are missing and the system is a Debian one. */
if (!findProgram('WebKitWebDriver') || !findProgram('xvfb-run'))
  install(
    'The run as an iPhone needs WebKitGTK’s driver and Xvfb.',
    'webkit2gtk-driver',
    'xvfb',
    'xauth',
    'fonts-noto-core',
  );
