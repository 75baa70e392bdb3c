// What a worker agrees to when she signs in. They say what the app does; an operator replaces them with its own texts.

export const PAGE_STYLE = `
  body { margin: 20px; font: 14px/1.6 Poppins-Regular, sans-serif; color: #333 }
  h2 { margin: 20px 0 4px; font: 16px Poppins-SemiBold, sans-serif }
  p, ul { margin: 0 0 8px }
  ul { padding-inline-start: 20px }`;

export const TERMS_PAGE = `
<p>These terms govern your use of Velora Zovorad, the app of the programme's field staff. By signing in you agree to them.</p>
<h2>Who may use the app</h2>
<p>Only staff whom the programme has registered, and only for their work in it.</p>
<h2>Your account</h2>
<p>Keep your MPIN and one-time passwords to yourself. Tell your supervisor at once if your phone is lost.</p>
<h2>What you record</h2>
<ul>
  <li>Record only what is true, and correct a mistake when you find it.</li>
  <li>Ask for a person's consent before you check her identity or take her photo.</li>
  <li>Pass nothing about a beneficiary to anybody outside the programme.</li>
</ul>
<h2>Working without a network</h2>
<p>Some entries wait on your phone until it is online again. Let them be sent before you sign out or remove the app.</p>
<h2>Changes</h2>
<p>The programme may change the app and these terms, and may ask you to update the app before you go on.</p>`;

export const PRIVACY_PAGE = `
<p>This policy says what Velora Zovorad collects, and what the programme does with it.</p>
<h2>What is collected</h2>
<ul>
  <li>About you: your name, mobile number, centre, profile and bank details.</li>
  <li>About beneficiaries: what you record of their identity, health, growth and rations, and photos of their faces.</li>
  <li>From your phone: its position when you open the centre or take its photo, its model and network address, and reports of use and of faults.</li>
</ul>
<h2>What it is used for</h2>
<p>To give the programme's services to the right people, to follow their health, and to report on the centres' work.</p>
<h2>Who sees it</h2>
<p>The staff of the centre and the officers in charge of it. For an identity check or a health account, the details needed go to the national service concerned.</p>
<h2>How it is protected</h2>
<p>Data travels encrypted, and the records and the sign-in on your phone are kept encrypted. Signing out removes them from the phone.</p>
<h2>Your questions</h2>
<p>To see or correct what is kept about you, open your profile, or choose "Raise Issue" in the More menu.</p>`;
