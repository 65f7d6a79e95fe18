/*
 * Saves the answers of a material form and, once the save succeeds, shows a success message and
 * leads out of the page. `openedForm` supplies the ids from the page's query, and the page calls
 * `send` through `alone`, with `isBusy` beside it.
 */
import { materialService, openedForm } from '@/domain/material/materialForm'
import { leadOn } from '@/platform/leadOn'
import { closePage, definePageModule } from '@/platform/pages'
import { memberDeed, quiet } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { oneAtATime } from '@/util/oneAtATime'
import { isEmpty } from '../components/form-component/formRules'

const save = memberDeed(`${materialService}/save`, 'POST')

const [partial, complete] = [1, 2]

export const materialModule = definePageModule('materialModule', (page) => {
  const info = openedForm(page.query)
  const { isBusy, alone } = oneAtATime()

  async function send(formJson: string) {
    // One empty value makes the whole form partial, whether or not its field is required.
    // {"a":0,"b":""} goes out with status 1, {"a":0} with 2, since 0 counts as filled.
    const isAll = !Object.values(JSON.parse(formJson)).some(isEmpty)
    const ids = { id: info.mid, dataId: info.cid, productId: info.pid, formId: info.fid }
    const asked = { ...ids, formJson, dataType: 1, materialStatus: isAll ? complete : partial }
    if (isGood(await save(asked, quiet)))
      await leadOn(page, '提交成功', () => closePage(page), { icon: 'success' })
  }

  return { info, isBusy, save: alone(send) }
})
