import { VitePWA } from 'vite-plugin-pwa'

/**
 * Keeps the built files on the phone, so that the app starts without a network. It answers for
 * nothing else: no call to a service, no video. A new version is fetched whole in the background and
 * takes over once every window of the old one is closed, so two versions are never mixed.
 */
export const serviceWorker = () =>
  VitePWA({
    // The app registers it itself, after its first page.
    injectRegister: false,
    manifest: false,
    workbox: {
      globPatterns: ['**/*.{html,js,css,svg,png,woff2}'],
      // The shipped web pages come from the server, with everything they are made of.
      globIgnores: ['hybrid/**'],
      navigateFallbackDenylist: [/^\/mobile\/hybrid\//],
      inlineWorkboxRuntime: true,
      clientsClaim: true,
    },
  })
