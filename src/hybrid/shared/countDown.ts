/**
 * Disables the button for an SMS code until `end`, and shows the seconds that are left. It uses the
 * clock, because timers stop while the visitor reads the SMS in another app.
 */
export function countDown(button: HTMLButtonElement, end: number) {
  const left = Math.round((end - Date.now()) / 1000)
  button.disabled = left > 0
  button.textContent = left > 0 ? `${left}s` : '获取验证码'
  if (left > 0) setTimeout(() => countDown(button, end), 1000)
}
