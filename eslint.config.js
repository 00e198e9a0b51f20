import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import typescript from 'typescript-eslint';

/** The rooms of `src/`, from the phone to the screens: each imports only from those before it. */
const ROOMS = [
  'records',
  'platform',
  'values',
  'pages/resource',
  'services/calls',
  'services/navigation',
  'services/errands',
  'services/payment',
  'services/content',
  'services/forms',
  'services/requests',
  'services/appointments',
  'services/family',
  'services/account',
  'components',
  'pages',
  'app',
];

/** Types may come from anywhere: nothing of them is left in the running app. */
const mayNotImport = (files, regex, message) => ({
  files,
  plugins: { '@typescript-eslint': typescript.plugin },
  rules: {
    '@typescript-eslint/no-restricted-imports': ['error', { patterns: [{ regex, message, allowTypeImports: true }] }],
  },
});

const oneWay = ROOMS.slice(0, -2).map((room, place) => {
  const later = ROOMS.slice(place + 1).map((other) =>
    other === 'pages' ? 'pages/(?!resource/)' : `${other.replace('services/', '')}/`,
  );
  return mayNotImport(
    [`src/${room}/**`],
    `^\\.\\./(.*/)?(${later.join('|')})`,
    'Rooms import one way: see ROOMS in eslint.config.js.',
  );
});

const BY_NAME = 'Pages open each other by name, through Navigation.';

const noFixedText = (...places) => ({
  'no-restricted-syntax': [
    'error',
    ...places.map((selector) => ({ selector, message: 'Give this text its line in own-texts.ts, in each language.' })),
  ],
});

export default defineConfig(
  { ignores: ['dist', '.angular', 'android', 'ios', 'test-results', 'scripts/blank-app'] },
  {
    files: ['**/*.ts'],
    extends: [typescript.configs.recommended],
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      '@typescript-eslint/no-non-null-assertion': 'off',
      eqeqeq: ['error', 'smart'],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      // Pages show records that are changed in place.
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
      'no-restricted-imports': [
        'error',
        {
          name: '@ionic/angular',
          allowTypeImports: true,
          message: 'Take each thing from its own path (@ionic/angular/ion-nav): the whole would slow down the start.',
        },
      ],
      'no-console': ['error', { allow: ['info', 'warn', 'error'] }],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
  {
    files: ['src/**/*.html'],
    // The start screen shows before there is a language.
    ignores: ['src/index.html', 'src/components/start-screen/**'],
    rules: noFixedText(
      'Text[value=/[a-z]{2}/i]',
      'BoundText > ASTWithSource[source=/(^|}})([^{&]|&\\w+;)*?[a-z]{2}/i]',
      'TextAttribute[name=/^(placeholder|heading|text|title|okText|cancelText)$/][value=/[a-z]{2}/i]',
    ),
  },
  {
    files: ['src/**/*.ts'],
    ignores: ['src/**/*.test.ts'],
    rules: noFixedText(
      'CallExpression[callee.property.name=/^(showError|toast|whileLoading)$/] > Literal[value=/[a-z]{3}/i]',
      'Property[key.name=/^(header|subHeader|message|news)$/] > Literal[value=/[a-z]{3}/i]',
      ':has(> Property[key.name=role]) > Property[key.name=text] > Literal',
    ),
  },
  mayNotImport(['src/pages/*/*'], '^\\.\\./(?!\\.\\./|resource/)', BY_NAME),
  mayNotImport(['src/pages/older/*/*'], '^(\\.\\./){1,2}(?!\\.\\./|resource/)', BY_NAME),
  ...oneWay,
  mayNotImport(
    ['hospital/**'],
    '/src/(?!values/distance)',
    'Node runs the sample hospital as it stands, and can’t read the app’s imports: take only types from it.',
  ),
  mayNotImport(
    ['tests/**'],
    '/src/settings\\.json',
    'A hospital group changes these settings, and the tests still pass: take those of the sample hospital.',
  ),
);
