import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import typescript from 'typescript-eslint';

/** Forbids what stands further from the phone than the importing file; types may come from anywhere. */
const mayNotImport = (files, regex, message) => ({
  files,
  plugins: { '@typescript-eslint': typescript.plugin },
  rules: {
    '@typescript-eslint/no-restricted-imports': ['error', { patterns: [{ regex, message, allowTypeImports: true }] }],
  },
});

const inFolder = (...folders) => `^\\..*/((${folders.join('|')})/|pages/(?!resource/))`;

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
  mayNotImport(
    ['src/platform/**'],
    inFolder('app', 'components', 'services'),
    'The platform layer knows only the phone.',
  ),
  mayNotImport(['src/services/**'], inFolder('app', 'components'), 'Services know no screens.'),
  mayNotImport(['src/components/**'], inFolder('app'), 'Components know no pages.'),
  mayNotImport(
    ['src/pages/*/*'],
    '^\\.\\./(?!\\.\\./|resource/)',
    'Pages open each other by name, through Navigation.',
  ),
);
