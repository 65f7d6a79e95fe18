import type { Component } from 'vue'

/**
 * Every page's file is where its path says. Parts that belong to one page only are in a folder
 * `parts` next to it.
 */
export const pageFiles = import.meta.glob<{ default: Component }>([
  '/src/views/**/*.vue',
  '/src/packages/**/*.vue',
  '/src/pages/**/*.vue',
  '!/src/**/parts/**',
  '!/src/packages/material/components/**',
])
