/*
 * Sets what the linter checks, as a list of entries that name their files by pattern. A file gets
 * the sum of the entries that match it: a `*.page.ts` below `src` falls under the general
 * TypeScript rules, the Angular rules and the rule on page exports, and a later entry wins where
 * two set the same rule. The project's own rules come from `tools` and join in under the prefix
 * `house`.
 */
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';
import { importDirections } from './tools/import-directions.mjs';
import { asText, oldPhones, oldPhoneStyles } from './tools/old-phones.mjs';
import { sharedColours } from './tools/shared-colours.mjs';

const house = {
  rules: {
    'import-directions': importDirections,
    'old-phones': oldPhones,
    'old-phone-styles': oldPhoneStyles,
    'shared-colours': sharedColours,
  },
};

/**
 * The entry with nothing but `ignores` takes its folders out of the whole run; beside `files` it
 * would hold for that entry alone. Rules such as `no-floating-promises` need types, so a
 * TypeScript file has to belong to one of the two projects named here.
 */
export default tseslint.config(
  { ignores: ['dist/', '.angular/', '.cache/', 'screens/', 'test-results/', 'playwright-report/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended],
    languageOptions: {
      parserOptions: {
        project: ['./tsconfig.spec.json', './tsconfig.node.json'],
        tsconfigRootDir: import.meta.dirname,
      },
    },
    plugins: { house },
    rules: {
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'house/import-directions': 'error',
      '@typescript-eslint/await-thenable': 'error',
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      '@typescript-eslint/no-empty-function': 'off',
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/prefer-signals': 'error',
      '@angular-eslint/prefer-output-emitter-ref': 'error',
      '@typescript-eslint/explicit-module-boundary-types': 'error',
      'house/old-phones': 'error',
      'house/old-phone-styles': 'error',
      'house/shared-colours': 'error',
      // Some names are given, and a part of a page is called what it is: PageHeader, ListEnd.
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
      // Taken from the toolkit's index, a part used by one page would be loaded at the start with all others.
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: '@ionic/angular',
              allowTypeImports: true,
              message: "Import each part from its own file, such as '@ionic/angular/ion-button'.",
            },
          ],
          patterns: [
            {
              regex:
                '^@ionic/angular/ion-(checkbox|datetime|input|radio|range|searchbar|segment|select|textarea|toggle)',
              message:
                "The toolkit's form parts bring Angular's forms into the first script. `shared/forms` has others.",
            },
          ],
        },
      ],
    },
  },
  {
    files: ['src/**/*.page.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: 'ExportNamedDeclaration > ClassDeclaration:has(> Decorator[expression.callee.name="Component"])',
          message: 'A page is exported as default: its route is one line then.',
        },
      ],
    },
  },
  {
    files: ['src/**/*.scss'],
    plugins: { house },
    languageOptions: { parser: asText },
    rules: { 'house/old-phone-styles': 'error' },
  },
  {
    files: ['src/app/**/*.html'],
    extends: [...angular.configs.templateRecommended],
    rules: { '@angular-eslint/template/eqeqeq': ['error', { allowNullOrUndefined: true }] },
  },
);
