/*
 * Lets a newcomer open a shared course link, sign up in one of two ways and then be counted among
 * the sharer's people. The link's parameter has to last through the sign-up, for one way even
 * through a reload.
 */
import { journey, type Help } from '../../browser/journey'
import { coursePage } from '../../browser/steps/coursePage'
import { peopleList } from '../../browser/steps/promoter'
import { loginPage, register } from '../../browser/steps/signIn'

async function signUpByPhone(help: Help) {
  // The text message takes the memory, so the phone throws the page away.
  await help.page.reload()
  await register(help, '13700001111')
}

async function signUpWithApple({ page, tap }: Help) {
  await tap('Apple 登录')
  await tap('同意并登录')
  await page.getByRole('button', { name: '同意', exact: true }).tap()
}

for (const [way, name, signUp] of [
  ['the share menu and a text message', 'inviteeId', signUpByPhone],
  ['a link and Apple', 'spread', signUpWithApple],
] as const)
  journey(`Whoever signs up through ${way} is among the sharer’s people`, async (help) => {
    const { open, at, tap, gone, anotherDevice } = help
    await open(`${coursePage}?id=11101&${name}=1001&orgDeptId=697`)
    await tap('分享')
    await at(loginPage)
    await signUp(help)
    // The sign-up is over once the login page has gone. Looking at the sharer's list sooner could
    // miss the newcomer.
    await gone('其他登录方式')
    const sharer = await anotherDevice()
    await sharer.signedIn()
    await sharer.open(peopleList)
    await sharer.see('35人')
  })
