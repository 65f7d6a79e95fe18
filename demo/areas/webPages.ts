/*
 * Answers the requests that web pages make outside the app's own screens. One route describes a
 * school's app and where to get it, one sends the visitor on to the binding page with a fresh key,
 * and one accepts a name and phone number without storing them.
 */
import { Hono } from 'hono'
import { themeColors } from '../../src/store/themeColors'
import { formOf, ok, refuse } from '../answers'
import { isPhone } from '../data/members'
import { picture } from '../data/pictures'
import { schoolWithId, schoolWithoutPackage } from '../data/schools'
import { awaitBinding } from '../signIn'

/** What the web pages that ship with the app ask the school for. */
export default new Hono()
  .get('/api-pro/school/org/app/info', (context) => {
    const { id, name, themeColor } = schoolWithId(context.req.query('orgDeptId'))
    // One school has no package. Its addresses are empty strings, so the fields are still there.
    const isPublished = id !== schoolWithoutPackage
    return ok(context, {
      appIcon: picture('appicon', { colour: themeColors[themeColor]! }),
      appName: name,
      apkDownloadUrl: isPublished ? '/demo/pages/package' : '',
      appleStoreUrl: isPublished ? '/demo/pages/store' : '',
      schoolMinappUrl: picture('qr', { text: `https://learn.example/mini/${id}` }),
    })
  })
  // WeChat opens this after scanning the code on the app's binding page.
  .get('/api-pro/common/wx/index', (context) => {
    const { id } = schoolWithId(context.req.query('orgId'))
    // The picture's address goes into the query as a value, so it has to be encoded here, or an
    // "&" or "#" in it would cut the query short.
    const query = new URLSearchParams({
      orgDeptId: String(id),
      key: awaitBinding(crypto.randomUUID()),
      qrcode: picture('qr', { text: `https://learn.example/official/${id}` }),
    })
    return context.redirect(`/mobile/hybrid/html/bind.html?${query}`)
  })
  .post('/consume2/common/addOrgfree', async (context) => {
    const { name, phone = '' } = await formOf(context)
    // A form without a phone number is checked as an empty string, and an empty name is refused
    // like a missing one.
    return name && isPhone(phone) ? ok(context) : refuse(context, 500, '姓名或手机号码不正确')
  })
