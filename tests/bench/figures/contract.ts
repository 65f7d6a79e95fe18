import { kilobytes, type Bench } from '../bench'
import { addedCode } from '../measures'

/**
 * The largest of the contract's pages, because only this one cleans HTML. None of them shares a
 * file with the app.
 */
const signedContract = '/hybrid/html/signContract/contract.html?contractId=74&recordId=9004'

export default async function contract({ onNewPhone, show }: Bench) {
  const size = await onNewPhone((phone) => addedCode(phone, signedContract, '一、服务内容'))
  show('script and style of a contract page', kilobytes(size), 'at most 25 kB')
}
