/**
 * The main colour of each theme that a school can have. A new one also needs its class in
 * `styles/tokens.css`.
 */
export const themeColors: Record<string, string> = {
  blue: '#2090fe',
  'blue-ost': '#06f',
  'red-pel': '#ff3a3a',
  red: '#fe0000',
  orange: '#f96725',
  purple: '#846ffe',
  green: '#21d398',
}
